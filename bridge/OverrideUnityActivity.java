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
public final class OverrideUnityActivity {
    public static final OverrideUnityActivity instance = new OverrideUnityActivity();

    private final BlockingQueue<String> calls = new LinkedBlockingQueue<>();

    public void unityReady() {
        calls.add("unityReady");
        throw new IllegalStateException("The host has a fault"); // which must not end the player
    }

    public void showMainActivity(String record) {
        calls.add("showMainActivity " + record);
    }

    /** Takes the file with the launch record, then the player's options. */
    public static void main(String[] arguments) throws Exception {
        PrintStream output = new PrintStream(System.out, true, UTF_8);
        LessonPlayer.start(OverrideUnityActivity.class, Arrays.copyOfRange(arguments, 1, arguments.length));
        output.println(instance.calls.take());
        LessonPlayer.sendMessage("Global", "ReceiveMessage", Files.readString(Path.of(arguments[0])));
        output.println(instance.calls.take());
        LessonPlayer.start(OverrideUnityActivity.class); // as a new activity does
        output.println(instance.calls.take());
        Runtime.getRuntime().halt(0); // as phones end apps
    }
}
