#pragma once

#include "Chat.h"
#include "ChatObject.h"

#include "platform/ui/VirtualList.h"

// The messages of a chat on the screen. The list follows new messages, unless the player has scrolled up.
class ChatList : public VirtualList, private VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Chat, chat)
    SCENE_TEMPLATE(row) // a ChatObject
    SCENE_VALUE(bool, isChatAtEnd, true)
    SCENE_VALUE(int, unseen, 0) // messages that have arrived while he has scrolled up
    SCENE_VALUE(bool, isEmpty, true)

public:
    using VirtualList::VirtualList;

    Q_INVOKABLE void ScrollDown();
    Q_INVOKABLE void GoToReply(const QString &repliedMessageId);
    Q_INVOKABLE void GoToNextReply(); // to a reply that the player hasn't seen

protected:
    void Created() override;
    void Enabled() override;
    void Update(float seconds) override;
    bool Wheel(QVector2D notched) override;

private:
    int CellCount(const VirtualList &) override { return chat ? chat->ListOnShow().Size() : 0; }
    float CellSize(const VirtualList &, int index) override;
    Ref<SceneObject> Cell(VirtualList &list, int index) override;
    void FollowEnd(float seconds);
    void ShowChanges();
    int CountNew(); // since the last call
    void ReloadWhereHeReads();
    bool IsAtEndNow() const { return MaxOffset().y() - Offset().y() < 40; }

    Ref<ChatObject> measure;
    bool isChanged = false;
    float sinceReload = 0;
    float gliding = 0; // seconds left to scroll to the end
    int shownTab = -1;
    int shownCount = 0;
    QString lastShown;
};
