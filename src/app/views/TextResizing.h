#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Quillo::UI {

using Engine::Ref;
using Engine::SceneObject;

// A conversation with a tutor: bubbles of texts and pictures from the tutor, and rows of replies to choose from.
class TextResizing final : public Engine::Component {
public:
    // A part of a bubble.
    class MessageBody {
    public:
        virtual ~MessageBody() = default;
        virtual float Width() const = 0;
        virtual float Height() const = 0;
        virtual void Resize(float width) = 0;

        const Ref<SceneObject> gameObject; // hidden until it is in a bubble

    protected:
        explicit MessageBody(const Ref<SceneObject>& base);
    };
    class TextMessage final : public MessageBody {
    public:
        TextMessage(std::string message, const Ref<Engine::Label>& baseText);
        float Width() const override { return label->PreferredWidth(); }
        float Height() const override { return label->PreferredHeight(); }
        void Resize(float width) override;

    private:
        const Ref<Engine::Label> label;
    };
    class ImageMessage final : public MessageBody {
    public:
        ImageMessage(const Engine::Asset<Engine::Sprite>& sprite, const Ref<Engine::Image>& baseImg);
        float Width() const override { return image->sprite->Size().x; }
        float Height() const override { return image->sprite->Size().y; }
        void Resize(float width) override;

    private:
        const Ref<Engine::Image> image;
    };

    Ref<SceneObject> scrollPanel; // takes the bubbles
    Ref<SceneObject> tutorResponseHolder;
    Ref<Engine::Label> baseText;
    Ref<Engine::Image> baseImg;
    Engine::Asset<Engine::Sprite> testSprite;
    Ref<SceneObject> userResponseHolder;

    std::vector<std::unique_ptr<MessageBody>> listGraphics; // of the tutor's next bubble

    Engine::Routine StartTutorMessageSending();

protected:
    void OnStart() override;

private:
    Engine::Routine StartUserResponse();
    Ref<SceneObject> CreateHolder(const Ref<SceneObject>& original);
    static void ResizeOutputForMessage(SceneObject& userOutput, std::string_view message);
};

} // namespace Quillo::UI
