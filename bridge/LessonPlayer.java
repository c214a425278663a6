package lesson.player;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.lang.reflect.InvocationTargetException;
import java.nio.ByteBuffer;
import java.util.Arrays;
import java.util.Objects;

/** The lesson player within a host app; docs/embedding.md tells how to use it. */
public final class LessonPlayer {
    private static final int STACK_BYTES = 8 << 20;

    static {
        System.loadLibrary("lesson_player");
    }

    private static Class<?> neighbour;
    private static byte[][] names = {};

    private LessonPlayer() {}

    /** What the app's activity does for the player, on the player's thread. An app adds what its phone can do. */
    public interface Host {
        void unityReady();

        void showMainActivity(String launchRecord);

        /** The child is to see the screen as "Portrait" or "LandscapeLeft"; "Automatic" when nothing is played. */
        default void turnScreen(String orientation) {}

        /**
         * Keeps a copy of a video; the files of most have the same name. Where the phone wants the family's permission for
         * that, the app asks for it.
         */
        default void saveToGallery(String file, String album) {}

        /** No game of ours calls it. */
        default void share(String file, String subject, String text) {}

        default void setCrashReportUser(String id) {}

        /** A crash report tells these texts, too. */
        default void leaveBreadcrumb(String text) {}
    }

    /** Says, before the start, what the lesson logs tell of the app and the device. Null is nothing. */
    public static void describe(
            String app, String version, String packageName, String system, String model, String deviceName) {
        names = toBytes(app, version, packageName, system, model, deviceName);
    }

    /**
     * Starts the player on a thread of its own. When it runs already, it goes on with the options that it has, and calls
     * {@code unityReady} of the activity that is there now.
     *
     * @param activity a class in the package of the activities that the player calls
     * @param options as on the player's command line, such as "--assets" and a folder
     */
    public static void start(Class<? extends Host> activity, String... options) {
        neighbour = activity;
        new Thread(null, () -> run(toBytes(options), names), "lesson player", STACK_BYTES).start();
    }

    /**
     * Has an object of the player's scenes do something with a text, in the player's next frame. From any thread.
     *
     * @throws IllegalStateException when no player runs that could do it: before {@code unityReady}, or after its window
     *     was closed
     */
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
    private static byte[][] toBytes(String... texts) {
        return Arrays.stream(texts).map(text -> Objects.toString(text, "").getBytes(UTF_8)).toArray(byte[][]::new);
    }

    private static native void run(byte[][] options, byte[][] names);

    private static native void send(byte[] object, byte[] method, byte[] text);

    /**
     * Calls a method of the running activity, which a static field holds. The player does this on its own thread.
     *
     * @return false when no activity runs
     */
    private static boolean callHost(byte[] activity, byte[] field, byte[] method, byte[][] texts) throws Throwable {
        String name = neighbour.getPackage().getName() + "." + new String(activity, UTF_8);
        Class<?> type = Class.forName(name, true, neighbour.getClassLoader());
        Object running = type.getField(new String(field, UTF_8)).get(null);
        if (running == null) return false;
        Object[] arguments = Arrays.stream(texts).map(text -> new String(text, UTF_8)).toArray();
        Class<?>[] types = new Class<?>[arguments.length];
        Arrays.fill(types, String.class);
        try {
            type.getMethod(new String(method, UTF_8), types).invoke(running, arguments);
        } catch (InvocationTargetException failure) {
            throw failure.getCause();
        }
        return true;
    }
}
