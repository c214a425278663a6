package lesson.host;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.io.IOException;
import java.io.PrintStream;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Arrays;
import java.util.concurrent.BlockingQueue;
import java.util.concurrent.LinkedBlockingQueue;
import lesson.player.LessonPlayer;

/** The smallest host app: sends a launch record, and prints what the player calls. */
public final class OverrideUnityActivity implements LessonPlayer.Host {
    public static volatile OverrideUnityActivity instance;

    private static final PrintStream output = new PrintStream(System.out, true, UTF_8);
    private static final BlockingQueue<String> calls = new LinkedBlockingQueue<>();
    private static String toPlay; // until a player has taken it. The activity may be made anew meanwhile

    /** Has the player play a record. */
    static void open(String record, String... options) {
        synchronized (calls) {
            toPlay = record;
        }
        create(options);
    }

    /** As the system does, also when the screen was turned. */
    static void create(String... options) {
        instance = new OverrideUnityActivity();
        LessonPlayer.start(OverrideUnityActivity.class, options);
    }

    /** Throws when it is too early. */
    static void send() {
        synchronized (calls) {
            if (toPlay != null) LessonPlayer.sendMessage("Global", "ReceiveMessage", toPlay);
            toPlay = null;
        }
    }

    @Override
    public void unityReady() {
        calls.add("unityReady");
        send();
        throw new IllegalStateException("The host has a fault"); // which must not end the player
    }

    @Override
    public void showMainActivity(String record) {
        calls.add("showMainActivity " + record);
    }

    @Override
    public void turnScreen(String orientation) {
        calls.add("turnScreen " + orientation);
    }

    @Override
    public void saveToGallery(String file, String album) {
        calls.add("saveToGallery " + Path.of(file).getFileName() + ", " + album);
    }

    @Override
    public void setCrashReportUser(String id) {
        calls.add("setCrashReportUser " + id);
    }

    /** Whether the player has given a record back meanwhile. */
    static boolean printUntil(String awaited) throws InterruptedException {
        boolean isBack = false;
        String call;
        do {
            call = calls.take();
            output.println(call);
            isBack |= call.startsWith("showMainActivity");
        } while (!call.startsWith(awaited));
        return isBack;
    }

    /** Takes the file with the launch record, then the player's options. */
    public static void main(String[] arguments) throws Exception {
        LessonPlayer.describe("Sample host", "2.1", "lesson.host", "Java", "Desk 7", "Zoë's desk");
        open(Files.readString(Path.of(arguments[0])), Arrays.copyOfRange(arguments, 1, arguments.length));
        printUntil("showMainActivity");

        instance = null; // as while the system makes it anew
        LessonPlayer.sendMessage("Global", "ReceiveMessage", "{\"context\": \"Learn\"}"); // comes back at once
        Thread.sleep(500);
        create();
        printUntil("unityReady");
        signal("KILL"); // as phones end apps
    }

    static void signal(String name) throws IOException {
        new ProcessBuilder("kill", "-s", name, String.valueOf(ProcessHandle.current().pid())).start();
    }
}
