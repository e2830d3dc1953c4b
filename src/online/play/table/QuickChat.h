#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

#include <array>

class LazyScreen;
struct ChatMessageModel;
struct Words;

struct ChatEmojiModel {
    int Id = 0; // sent to the others
    Sprite picture;
};

// Phrases and reactions at the table. They are sent as numbers, so that each player reads them in his own
// language.
class QuickChat : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, emojiPanel)
    SCENE_REF(SceneObject, chatListParent) // set by the panel when it is built
    SCENE_REF(SceneObject, emojiListParent)
    SCENE_REF(SceneObject, vipChatBlock)
    SCENE_TEMPLATE(chatButton)
    SCENE_TEMPLATE(emojiButton)

public:
    static inline Ref<QuickChat> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenEmojiPanel();
    void ShowEmoji(const ChatEmojiModel &emoji); // also sends it
    void ShowTextEmoji(const ChatMessageModel &message);

    // Shows what a player says. Messages that follow too quickly are dropped.
    void ShowEmojiReaction(int id, int seat);
    void ShowTextReaction(int index, int seat); // by index
    void ShowInGameMessage(int id, int seat);

protected:
    void Created() override { Instance = this; }

private:
    void CreateChatList();
    bool MaySpeak(int seat);

    std::array<double, 4> spoke{ -9, -9, -9, -9 }; // last time, by seat
};
