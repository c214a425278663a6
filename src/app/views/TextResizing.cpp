/*
 * Builds a tutor's chat bubble out of text and picture parts, and a row of two replies, both
 * copied from hidden-away originals into scrollPanel. Parts wait in listGraphics until
 * StartTutorMessageSending takes them all, measures them, sizes one box for them and moves them
 * into it. OnStart queues a welcome text and a picture and starts the routine for the replies. The
 * routines run over several frames, so the lists and holders they use can change between their
 * waits.
 */
#include "app/views/TextResizing.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/LayoutElement.h"
#include "engine/draw/Rectangle.h"
#include "engine/scene/ClassTable.h"
#include "engine/scene/Copy.h"
#include "texts/Intl.h"

namespace Quillo::UI {

using namespace Engine;

COMPONENT(TextResizing, Component,
          FIELDS(scrollPanel, tutorResponseHolder, baseText, baseImg, testSprite, userResponseHolder)
              OPERATIONS(StartTutorMessageSending))

TextResizing::MessageBody::MessageBody(const Ref<SceneObject>& base) : gameObject(Copy(base)) {
    gameObject->SetActive(false);
}

// The base class is built first, so label is found on the copy and baseText keeps its own text.
TextResizing::TextMessage::TextMessage(std::string message, const Ref<Label>& baseText)
    : MessageBody(baseText->object), label(gameObject->Get<Label>()) {
    label->text = std::move(message);
}

void TextResizing::TextMessage::Resize(float width) { gameObject->Get<Rectangle>()->size.x = width * 0.9f; }

TextResizing::ImageMessage::ImageMessage(const Asset<Sprite>& sprite, const Ref<Image>& baseImg)
    : MessageBody(baseImg->object), image(gameObject->Get<Image>()) {
    image->sprite = sprite;
}

// The width is ignored. The sprite's height becomes the least height that the layout may give the
// picture.
void TextResizing::ImageMessage::Resize(float) { gameObject->Get<LayoutElement>()->minimum.y = Height(); }

void TextResizing::OnStart() {
    listGraphics.push_back(
        std::make_unique<TextMessage>(std::string(Intl::Strings().MessageWelcomeIntroTitle), baseText));
    listGraphics.push_back(std::make_unique<ImageMessage>(testSprite, baseImg));
    StartRoutine(StartUserResponse());
}

Ref<SceneObject> TextResizing::CreateHolder(const Ref<SceneObject>& original) {
    const Ref<SceneObject> holder = Copy(original, scrollPanel);
    holder->transform.SetLocalScale({1, 1, 1});
    return holder;
}

void TextResizing::ResizeOutputForMessage(SceneObject& userOutput, std::string_view message) {
    Label& label = *userOutput.Child("Text")->Get<Label>();
    // An empty message keeps the text that the copy came with, and the width is still fitted to
    // it.
    if (!message.empty()) label.text = message;
    userOutput.Get<LayoutElement>()->preferred.x = label.PreferredWidth() + 30;
}

Routine TextResizing::StartUserResponse() {
    co_await NextFrame();
    const Ref<SceneObject> replies = CreateHolder(userResponseHolder);
    ResizeOutputForMessage(*replies->Child(0), Intl::Strings().MessageYesPlease);
    ResizeOutputForMessage(*replies->Child(1), Intl::Strings().VideoPracticeOnboardingButtonText);
}

Routine TextResizing::StartTutorMessageSending() {
    co_await NextFrame();
    const Ref<SceneObject> holder = CreateHolder(tutorResponseHolder);
    const Ref<Rectangle> box = holder->Child(0)->Get<Rectangle>();
    // Hidden until the box has its size and parts, so that a half-built bubble doesn't show.
    holder->SetActive(false);
    co_await NextFrame();

    const float widest = 0.8f * holder->Get<Rectangle>()->Width();
    float width = 0, height = 0;
    // Empties the queue before the next wait, so parts added from then on go into the next bubble.
    const auto parts = std::exchange(listGraphics, {});
    for (const auto& part : parts) {
        width = std::max(width, part->Width());
        height += part->Height();
    }
    // Parts stack, so widths give a maximum and heights a sum. Parts of 200x40 and 300x150 in a
    // holder 1000 wide give min(450, 800) = 450 by max(190, 130) = 190.
    box->size = {std::min(std::ceil(1.5f * width), widest), std::max(height, 130.0f)};
    for (const auto& part : parts) {
        part->gameObject->SetParent(box->object);
        part->gameObject->transform.SetLocalScale({1, 1, 1});
        part->gameObject->SetActive(true);
        part->Resize(widest);
    }
    // The box's height is read after this wait, as the layout may change it once the parts are
    // inside.
    co_await EndOfFrame();

    box->object->Get<RoundedImage>()->SetEnabled(true);
    holder->Get<LayoutElement>()->minimum.y = box->Height();
    holder->SetActive(true);
    Log::Info("Text box size delta: ({:.1f}, {:.1f})", box->size.x, box->size.y);
}

} // namespace Quillo::UI
