package lesson.host;

import java.util.Random;

/**
 * Sends each record too early, turns the screen, and has the player's window closed, all at chance moments. Nevertheless
 * each comes back once. Java must leave the signals to the player ({@code -Xrs}).
 */
final class UnsteadyApp {
    private static final Random chance = new Random();

    private static void pause(int longest) throws InterruptedException {
        Thread.sleep(chance.nextInt(longest));
    }

    private static void sendAsSoonAsPossible() {
        while (true) {
            try {
                OverrideUnityActivity.send();
                return;
            } catch (IllegalStateException tooEarly) {
                Thread.onSpinWait();
            }
        }
    }

    private static void closeWindow() {
        try {
            pause(500);
            OverrideUnityActivity.signal("TERM");
        } catch (Exception failure) {
            throw new IllegalStateException(failure);
        }
    }

    /** Takes the player's options. */
    public static void main(String[] options) throws Exception {
        for (int child = 1; child <= 12; ++child) {
            String record = "{\"context\": \"FreePlay\", \"childId\": \"%d\", \"game\": {\"gameId\": \"kitchen\"}}";
            OverrideUnityActivity.open(String.format(record, child), options);
            sendAsSoonAsPossible();
            if (OverrideUnityActivity.printUntil("unityReady")) continue; // by the player of before, which has just closed
            new Thread(UnsteadyApp::closeWindow).start();
            for (int turns = chance.nextInt(3); turns > 0; --turns) {
                pause(200);
                OverrideUnityActivity.instance = null;
                pause(50);
                OverrideUnityActivity.create(options);
            }
            OverrideUnityActivity.printUntil("showMainActivity");
        }
        OverrideUnityActivity.signal("KILL");
    }
}
