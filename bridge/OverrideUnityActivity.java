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
    public static final OverrideUnityActivity instance = new OverrideUnityActivity();

    private final BlockingQueue<String> calls = new LinkedBlockingQueue<>();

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

    private void printUntil(String awaited) throws InterruptedException {
        PrintStream output = new PrintStream(System.out, true, UTF_8);
        String call;
        do {
            call = calls.take();
            output.println(call);
        } while (!call.startsWith(awaited));
    }

    /** Takes the file with the launch record, then the player's options. */
    public static void main(String[] arguments) throws Exception {
        LessonPlayer.describe("Sample host", "2.1", "lesson.host", "Java", "Desk 7", "Zoë's desk");
        LessonPlayer.start(OverrideUnityActivity.class, Arrays.copyOfRange(arguments, 1, arguments.length));
        instance.printUntil("unityReady");
        LessonPlayer.sendMessage("Global", "ReceiveMessage", Files.readString(Path.of(arguments[0])));
        instance.printUntil("showMainActivity");
        LessonPlayer.start(OverrideUnityActivity.class); // as a new activity does
        instance.printUntil("unityReady");
        Runtime.getRuntime().halt(0); // as phones end apps
    }
}
