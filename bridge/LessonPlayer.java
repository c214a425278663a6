package lesson.player;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.lang.reflect.InvocationTargetException;
import java.nio.ByteBuffer;

/** The lesson player within a host app; docs/embedding.md tells how to use it. */
public final class LessonPlayer {
    private static final int STACK_BYTES = 8 << 20;

    private static Class<?> neighbour;

    private LessonPlayer() {}

    /**
     * Starts the player on a thread of its own. When it runs already, it goes on with the options that it has, and calls
     * {@code unityReady} of the activity that is there now.
     *
     * @param activity a class in the package of the activities that the player calls
     * @param options as on the player's command line, such as "--assets" and a folder
     */
    public static void start(Class<?> activity, String... options) {
        System.loadLibrary("lesson_player");
        neighbour = activity;
        byte[][] texts = new byte[options.length][];
        for (int i = 0; i < options.length; i++) texts[i] = options[i].getBytes(UTF_8);
        new Thread(null, () -> run(texts), "lesson player", STACK_BYTES).start();
    }

    /** Has an object of the player's scenes do something with a text, in the player's next frame. From any thread. */
    public static void sendMessage(String object, String method, String text) {
        send(object.getBytes(UTF_8), method.getBytes(UTF_8), text.getBytes(UTF_8));
    }

    /**
     * Shows the child what the front camera sees. From any thread, for each new picture.
     *
     * @param pixels a direct buffer: rows from the top, four bytes a pixel, red first
     * @param rowBytes from the beginning of a row to that of the next
     * @param degrees by how many the picture must be turned clockwise to stand upright
     */
    public static native void showCamera(ByteBuffer pixels, int width, int height, int rowBytes, int degrees);

    // Texts cross as bytes, since the UTF-8 of JNI is another one.
    private static native void run(byte[][] options);

    private static native void send(byte[] object, byte[] method, byte[] text);

    /** Calls a method of the running activity, which a static field holds. The player does this on its own thread. */
    private static void callHost(byte[] activity, byte[] field, byte[] method, byte[] text) throws Throwable {
        String name = neighbour.getPackage().getName() + "." + new String(activity, UTF_8);
        Class<?> type = Class.forName(name, true, neighbour.getClassLoader());
        Object running = type.getField(new String(field, UTF_8)).get(null);
        try {
            if (text == null) type.getMethod(new String(method, UTF_8)).invoke(running);
            else type.getMethod(new String(method, UTF_8), String.class).invoke(running, new String(text, UTF_8));
        } catch (InvocationTargetException failure) {
            throw failure.getCause();
        }
    }
}
