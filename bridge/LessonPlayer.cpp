// The native half of LessonPlayer.java.

#include <jni.h>

#include <condition_variable>
#include <mutex>

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/video/Cameras.h"
#include "player/Run.h"

namespace {

using namespace Engine;

std::string ToText(JNIEnv& java, jbyteArray bytes) {
    std::string text(static_cast<std::size_t>(java.GetArrayLength(bytes)), '\0');
    java.GetByteArrayRegion(bytes, 0, static_cast<jsize>(text.size()), reinterpret_cast<jbyte*>(text.data()));
    return text;
}

using Texts = std::vector<std::string>;

Texts ToTexts(JNIEnv& java, jobjectArray arrays) {
    Texts texts;
    for (jsize i = 0; i < java.GetArrayLength(arrays); ++i) {
        texts.push_back(ToText(java, static_cast<jbyteArray>(java.GetObjectArrayElement(arrays, i))));
    }
    return texts;
}

jbyteArray ToBytes(JNIEnv& java, const std::string& text) {
    const auto size = static_cast<jsize>(text.size());
    const jbyteArray bytes = java.NewByteArray(size);
    java.SetByteArrayRegion(bytes, 0, size, reinterpret_cast<const jbyte*>(text.data()));
    return bytes;
}

// The process has one player at most. While it plays, it takes the host's messages, from whatever thread.
bool isThere = false; // it may still be starting, or ending
Device* receiver = nullptr;
bool isAwaited = false; // a new activity waits for the greeting of the player that runs
std::mutex playerMutex; // of all these
std::condition_variable changed;

// A method of the activity that a static field of the class holds, and the texts that it gets.
struct ActivityCall {
    std::string className, field, method;
    Texts texts;
};
// Those that no activity was there to hear, as while the system makes it anew. Of the player's thread, also the next
// one.
std::vector<ActivityCall> missedCalls;

// The host app, as seen from the player's thread. Java has made that, so it is attached for as long as it lives.
class App : public Object, public IPlatform {
public:
    App(JNIEnv& java, jclass player)
        : java(java), player(player), callHost(java.GetStaticMethodID(player, "callHost", "([B[B[B[[B)Z")) {}

    void CallHost(const HostCall& call) override {
        orientation = ScreenOrientation::Automatic; // it may be a new activity
        if (call.text) return Tell({call.className, call.field, call.method, {*call.text}});
        if (!MayGreet()) return;
        for (ActivityCall& missed : std::exchange(missedCalls, {})) Tell(std::move(missed));
        Call({call.className, call.field, call.method, {}});
    }

    // The app asks the family itself, when it saves.
    bool HasPermission(const std::string&) override { return true; }
    void RequestPermission(const std::string&, std::function<void(bool isGranted)> answer) override { answer(true); }

    void SaveToGallery(const std::string& file, const std::string& album) override {
        Ask("saveToGallery", {file, album});
    }
    void Share(const ShareRequest& request) override {
        for (const std::string& file : request.files) Ask("share", {file, request.subject, request.text});
    }
    void SetCrashReportUser(const std::string& id) override { Ask("setCrashReportUser", {id}); }
    void LeaveBreadcrumb(const std::string& text) override { Ask("leaveBreadcrumb", {text}); }

    void Follow(World& world) {
        device = &world.System<Device>();
        world.Every(Step::Host, this, &App::TurnScreen);
    }

private:
    void TurnScreen(float) {
        if (orientation == device->orientation) return;
        orientation = device->orientation;
        Call({"OverrideUnityActivity", "instance", "turnScreen", {std::string(NameOf(orientation))}}); // or later anew
    }

    // From its first greeting on, the player takes messages. One that closes leaves a new activity to the next player.
    bool MayGreet() const {
        const std::lock_guard lock(playerMutex);
        if (isAwaited && device->isClosing) return false;
        receiver = device;
        isAwaited = false;
        changed.notify_all();
        return true;
    }

    void Ask(const char* method, Texts texts) { Tell({"OverrideUnityActivity", "instance", method, std::move(texts)}); }

    // What nobody hears now, the next activity hears before its greeting.
    void Tell(ActivityCall call) {
        if (!Call(call)) missedCalls.push_back(std::move(call));
    }

    // False without an activity.
    bool Call(const ActivityCall& call) {
        java.PushLocalFrame(16); // the thread doesn't return to Java, which would release what is made here
        const jbyteArray name = ToBytes(java, call.className);
        const auto count = static_cast<jsize>(call.texts.size());
        const jobjectArray arguments = java.NewObjectArray(count, java.GetObjectClass(name), nullptr);
        for (jsize i = 0; i < count; ++i) java.SetObjectArrayElement(arguments, i, ToBytes(java, call.texts[i]));
        bool isHeard = java.CallStaticBooleanMethod(player, callHost, name, ToBytes(java, call.field),
                                                    ToBytes(java, call.method), arguments);
        if (java.ExceptionCheck()) {
            Log::Error("The host app fails in {}.{}:", call.className, call.method);
            java.ExceptionDescribe();
            java.ExceptionClear();
            isHeard = true;
        } else if (!isHeard) {
            Log::Warning("There is no activity that hears {}.{}", call.className, call.method);
        }
        java.PopLocalFrame(nullptr);
        return isHeard;
    }

    JNIEnv& java;
    const jclass player;
    const jmethodID callHost;
    Device* device = nullptr;
    ScreenOrientation orientation = ScreenOrientation::Automatic;
};

// Sets one of them for as long as it lives.
template <class T>
class During {
public:
    During(T& variable, T value) : variable(variable) { Set(value); }
    During(const During&) = delete;
    During& operator=(const During&) = delete;
    ~During() { Set({}); }

private:
    void Set(T value) {
        const std::lock_guard lock(playerMutex);
        variable = value;
        changed.notify_all();
    }

    T& variable;
};

// False when there is a player already, which stays. It greets the activity that has started it again.
bool BecomeThePlayer() {
    std::unique_lock lock(playerMutex);
    changed.wait(lock, [] { return receiver || !isThere; });
    if (!isThere) return isThere = true;
    isAwaited = true;
    receiver->ReceiveMessage("Global", "Greet", "");
    changed.wait(lock, [] { return !isAwaited || !isThere; });
    if (!isThere) {
        isAwaited = false;
        return isThere = true;
    }
    Log::Warning("The player runs already. It keeps its options, and calls the activity that is there now");
    return false;
}

// What the host app's camera sees, from whatever thread.
class AppCamera : public ICameraInput {
public:
    std::vector<std::string> Devices() override { return {"The host app's"}; }
    Camera Open(const std::string&) override {
        Take(); // it is from another game
        return [this] { return Take(); };
    }

    void Show(Picture picture) {
        const std::lock_guard lock(mutex);
        newest = std::move(picture);
    }

private:
    std::optional<Picture> Take() {
        const std::lock_guard lock(mutex);
        return std::exchange(newest, std::nullopt);
    }

    std::mutex mutex;
    std::optional<Picture> newest;
};
const auto camera = std::make_shared<AppCamera>();

// In the order of LessonPlayer.describe.
void Describe(Device& device, const Texts& names) {
    std::string* const parts[]{&device.productName,  &device.version, &device.packageId,
                               &device.platformName, &device.model,   &device.name};
    for (std::size_t i = 0; i < names.size(); ++i) *parts[i] = names[i];
}

void Play(JNIEnv& java, jclass player, jobjectArray options, jobjectArray names) {
    if (!BecomeThePlayer()) return;
    const During playing(isThere, true);
    const auto app = Make<App>(java, player);
    Player::Run run(Player::ReadOptions(ToTexts(java, options)), app);
    app->Follow(run.world);
    Device& device = run.world.System<Device>();
    Describe(device, ToTexts(java, names));
    run.world.System<Cameras>().input = camera;
    const During<Device*> receiving(receiver, nullptr); // its greeting sets it; in the end it is null again
    run.Play();
}

} // namespace

extern "C" {

JNIEXPORT void JNICALL Java_lesson_player_LessonPlayer_run(JNIEnv* java, jclass player, jobjectArray options,
                                                           jobjectArray names) try {
    Play(*java, player, options, names);
} catch (const std::exception& error) {
    java->ThrowNew(java->FindClass("java/lang/IllegalStateException"), error.what());
}

JNIEXPORT void JNICALL Java_lesson_player_LessonPlayer_send(JNIEnv* java, jclass, jbyteArray object, jbyteArray method,
                                                            jbyteArray text) {
    const std::lock_guard lock(playerMutex);
    if (receiver && receiver->ReceiveMessage(ToText(*java, object), ToText(*java, method), ToText(*java, text))) return;
    java->ThrowNew(java->FindClass("java/lang/IllegalStateException"), "The lesson player doesn't run");
}

JNIEXPORT void JNICALL Java_lesson_player_LessonPlayer_showCamera(JNIEnv* java, jclass, jobject buffer, jint width,
                                                                  jint height, jint rowBytes, jint degrees) {
    const auto* from = buffer ? static_cast<const std::uint8_t*>(java->GetDirectBufferAddress(buffer)) : nullptr;
    const jlong needed = jlong(height - 1) * rowBytes + 4 * jlong(width);
    if (!from || width < 1 || height < 1 || rowBytes < 4 * jlong(width) ||
        java->GetDirectBufferCapacity(buffer) < needed) {
        java->ThrowNew(java->FindClass("java/lang/IllegalArgumentException"), "This is no picture in a direct buffer");
        return;
    }
    Pixels pixels(width, height);
    for (int y = 0; y < height; ++y) std::copy_n(from + std::ptrdiff_t(y) * rowBytes, 4 * width, pixels.Row(y));
    camera->Show({std::move(pixels), static_cast<float>(degrees)});
}

} // extern "C"
