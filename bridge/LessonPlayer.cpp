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

jbyteArray ToBytes(JNIEnv& java, const std::string& text) {
    const auto size = static_cast<jsize>(text.size());
    const jbyteArray bytes = java.NewByteArray(size);
    java.SetByteArrayRegion(bytes, 0, size, reinterpret_cast<const jbyte*>(text.data()));
    return bytes;
}

// The host app, as seen from the player's thread. Java has made that, so it is attached for as long as it lives.
class App : public PlatformStandIn {
public:
    App(JNIEnv& java, jclass player)
        : java(java), player(player), callHost(java.GetStaticMethodID(player, "callHost", "([B[B[B[B)V")) {}

    void CallHost(const HostCall& call) override {
        java.PushLocalFrame(8); // the thread doesn't return to Java, which would release what is made here
        java.CallStaticVoidMethod(player, callHost, ToBytes(java, call.className), ToBytes(java, call.field),
                                  ToBytes(java, call.method), call.text ? ToBytes(java, *call.text) : nullptr);
        if (java.ExceptionCheck()) {
            Log::Error("The host app fails in {}.{}:", call.className, call.method);
            java.ExceptionDescribe();
            java.ExceptionClear();
        }
        java.PopLocalFrame(nullptr);
    }

private:
    JNIEnv& java;
    const jclass player;
    const jmethodID callHost;
};

// The process has one player at most. While it plays, it takes the host's messages, from whatever thread.
bool isThere = false; // it may still be starting, or ending
Device* receiver = nullptr;
std::mutex playerMutex; // of both
std::condition_variable changed;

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

// False when there is a player already. It greets the activity that has started it again.
bool BecomeThePlayer() {
    std::unique_lock lock(playerMutex);
    changed.wait(lock, [] { return receiver || !isThere; });
    if (!receiver) return isThere = true;
    Log::Warning("The player runs already. It keeps its options, and calls the activity that is there now");
    receiver->ReceiveMessage("Global", "Greet", "");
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

void Play(JNIEnv& java, jclass player, jobjectArray options) {
    if (!BecomeThePlayer()) return;
    const During playing(isThere, true);
    std::vector<std::string> texts;
    for (jsize i = 0; i < java.GetArrayLength(options); ++i) {
        texts.push_back(ToText(java, static_cast<jbyteArray>(java.GetObjectArrayElement(options, i))));
    }
    Player::Run run(Player::ReadOptions(texts), std::make_shared<App>(java, player));
    run.world.System<Cameras>().input = camera;
    const During<Device*> receiving(receiver, &run.world.System<Device>());
    run.Play();
}

} // namespace

extern "C" {

JNIEXPORT void JNICALL Java_lesson_player_LessonPlayer_run(JNIEnv* java, jclass player, jobjectArray options) try {
    Play(*java, player, options);
} catch (const std::exception& error) {
    java->ThrowNew(java->FindClass("java/lang/IllegalStateException"), error.what());
}

JNIEXPORT void JNICALL Java_lesson_player_LessonPlayer_send(JNIEnv* java, jclass, jbyteArray object, jbyteArray method,
                                                            jbyteArray text) {
    const std::lock_guard lock(playerMutex);
    if (!receiver) return Log::Error("The host app has sent a message, but the player doesn't run");
    receiver->ReceiveMessage(ToText(*java, object), ToText(*java, method), ToText(*java, text));
}

JNIEXPORT void JNICALL Java_lesson_player_LessonPlayer_showCamera(JNIEnv* java, jclass, jobject buffer, jint width,
                                                                  jint height, jint rowBytes, jint degrees) {
    const auto* from = static_cast<const std::uint8_t*>(java->GetDirectBufferAddress(buffer));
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
