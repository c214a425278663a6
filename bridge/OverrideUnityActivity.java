package lesson.host;

import static java.nio.charset.StandardCharsets.UTF_8;

import java.io.PrintStream;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Arrays;
import java.util.concurrent.BlockingQueue;
import java.util.concurrent.LinkedBlockingQueue;
import lesson.player.LessonPlayer;

/** The smallest host app: sends a launch record, and prints what the player calls. */
public final class OverrideUnityActivity implements LessonPlayer.Host {
    public static volatile OverrideUnityActivity instance = new OverrideUnityActivity();

    private static final BlockingQueue<String> calls = new LinkedBlockingQueue<>();

    @Override
    public void unityReady() {
        calls.add("unityReady");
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

    private static void printUntil(String awaited) throws InterruptedException {
        PrintStream output = new PrintStream(System.out, true, UTF_8);
        String call;
        do {
            call = calls.take();
            output.println(call);
        } while (!call.startsWith(awaited));
    }

    private static void send(String record) {
        try {
            LessonPlayer.sendMessage("Global", "ReceiveMessage", record);
        } catch (IllegalStateException failure) {
            calls.add(failure.getMessage());
        }
    }

    /** Takes the file with the launch record, then the player's options. */
    public static void main(String[] arguments) throws Exception {
        send("{}"); // too early
        LessonPlayer.describe("Sample host", "2.1", "lesson.host", "Java", "Desk 7", "Zoë's desk");
        LessonPlayer.start(OverrideUnityActivity.class, Arrays.copyOfRange(arguments, 1, arguments.length));
        printUntil("unityReady");
        send(Files.readString(Path.of(arguments[0])));
        printUntil("showMainActivity");

        instance = null; // as while the system makes it anew
        send("{\"context\": \"Learn\"}"); // comes back at once, since it has no lesson
        Thread.sleep(500);
        instance = new OverrideUnityActivity();
        LessonPlayer.start(OverrideUnityActivity.class);
        printUntil("showMainActivity");
        Runtime.getRuntime().halt(0); // as phones end apps
    }
}
