#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

#include <array>

class Later;
struct ChatMessageModel;
struct Words;

struct ChatEmojiModel {
    int Id = 0; // what is sent
    Sprite picture;
};

// A few words or a face across the table. Both travel as numbers, so each player reads them in his own
// language.
class QuickChat : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, emojiPanel)
    SCENE_REF(SceneObject, chatListParent) // these come from the panel, when it is built
    SCENE_REF(SceneObject, emojiListParent)
    SCENE_REF(SceneObject, vipChatBlock)
    SCENE_TEMPLATE(chatButton)
    SCENE_TEMPLATE(emojiButton)

public:
    static inline Ref<QuickChat> Instance;
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenEmojiPanel();
    void ShowEmoji(const ChatEmojiModel &emoji); // the player has chosen it
    void ShowTextEmoji(const ChatMessageModel &message);

    // What a player at the table says. Nobody can say much at once.
    void ShowEmojiReaction(int id, int seat);
    void ShowTextReaction(int index, int seat); // by its place in the list
    void ShowInGameMessage(int id, int seat);

protected:
    void Created() override { Instance = this; }

private:
    void CreateChatList();
    bool MaySpeak(int seat);

    std::array<double, 4> spoke{ -9, -9, -9, -9 }; // when, by seat
};
