#include "ChatList.h"

#include "ChatUtitl.h"

#include "shop/stickers/StickerHelper.h"

namespace {

constexpr float WayToEnd = 0.2f;
constexpr float BetweenReloads = 0.1f; // seconds between two reloads, however many messages come
constexpr int MostRising = 3;          // at once; in a crowd they would fade in and be gone
}

void ChatList::Created()
{
    measure = Instantiate<ChatObject>(row, this);
    measure->SetActive(false);
    On(chat, &Chat::MessagesChanged, [this] { isChanged = true; });
    On(chat, &Chat::MessageSent, [this] { ScrollDown(); });
    On(StickerHelper::Instance, &StickerHelper::PacksChanged,
       [this] { isChanged = true; }); // they are here now
    SetSource(this);
}

void ChatList::Enabled()
{
    shownTab = -1;
    ShowChanges();
}

float ChatList::CellSize(const VirtualList &, int index)
{
    return measure->HeightFor(chat->ListOnShow().At(index));
}

Ref<SceneObject> ChatList::Cell(VirtualList &list, int index)
{
    const auto cell = list.Reuse<ChatObject>(row);
    cell->SetData(chat->ListOnShow().At(index));
    const MessageData *answered = chat->ListOnShow().Find(cell->repliedMessageId);
    if (answered && !answered->isRemoved) // as it stands here, and not as its answer has it
        cell->msgReply = ChatUtitl::QuoteToShow(Chat::QuoteOf(*answered));
    if (cell->isAnswerToMe)
        chat->VisitReply(cell->messageId);
    return cell;
}

void ChatList::Update(float seconds)
{
    if (chat->ListOnShow().Size() < shownCount) // some of its rows have no message any more
        ShowChanges();
    VirtualList::Update(seconds);
    FollowEnd(seconds);
    sinceReload += seconds;
    const bool isHeld = IsDragged() && chat->ListOnShow().Size() >= shownCount; // it stays under his finger
    if (isChanged && sinceReload >= BetweenReloads && !isHeld)
        ShowChanges();
}

bool ChatList::Wheel(QVector2D notched)
{
    isChatAtEnd = false;
    return VirtualList::Wheel(notched);
}

// Also when a keyboard or a pinned message takes some of the room.
void ChatList::FollowEnd(float seconds)
{
    const bool isMoved = IsDragged() || !Speed().isNull();
    gliding = std::max(0.0f, gliding - seconds);
    if (isMoved || IsAtEndNow())
        isChatAtEnd = IsAtEndNow();
    else if (isChatAtEnd && gliding == 0)
        SetVerticalPosition(0);
    if (isChatAtEnd)
        unseen = 0;
}

void ChatList::ShowChanges()
{
    const int count = chat->ListOnShow().Size(), fresh = CountNew();
    const int before = std::exchange(shownCount, count);
    const bool isOther = std::exchange(shownTab, int(chat->tab.value())) != chat->tab || before == 0;
    isChanged = false;
    sinceReload = 0;
    isEmpty = count == 0;
    if (isOther) {
        isChatAtEnd = true;
        Reload(End);
    } else if (isChatAtEnd && fresh > MostRising) {
        for (int i = count - fresh; i < count; ++i)
            chat->ListOnShow().At(i).isInitAnimRunBefore = true;
        Reload(End);
    } else if (isChatAtEnd) {
        Reload(Kept);
        ScrollDown();
    } else {
        ReloadWhereHeReads();
        unseen = unseen + fresh;
    }
}

// A full list stays as long as it is while messages come.
int ChatList::CountNew()
{
    MessageList &messages = chat->ListOnShow();
    const int count = messages.Size(), last = messages.IndexOf(lastShown);
    lastShown = count > 0 ? messages.At(count - 1).messageId : QString();
    return last < 0 ? std::max(0, count - shownCount) : count - 1 - last;
}

// Rows above may have gone or come.
void ChatList::ReloadWhereHeReads()
{
    const auto first = LiveCell(FirstLive());
    const QString id = first ? qobject_cast<ChatObject *>(first.OrNull())->messageId.value() : QString();
    const float above = first ? Offset().y() - float(first->y()) : 0;
    Reload(Kept);
    if (const int index = chat->ListOnShow().IndexOf(id); index >= 0)
        JumpTo(index, Before, above);
}

void ChatList::ScrollDown()
{
    isChatAtEnd = true;
    gliding = 2 * WayToEnd;
    if (const int count = chat->ListOnShow().Size())
        JumpTo(count - 1, After, padding, WayToEnd);
}

void ChatList::GoToReply(const QString &repliedMessageId)
{
    const int index = chat->ListOnShow().IndexOf(repliedMessageId);
    if (index < 0)
        return;
    isChatAtEnd = false;
    JumpTo(index, Middle, 0, 0.3f, [this, index] {
        if (const auto cell = LiveCell(index))
            emit qobject_cast<ChatObject *>(cell.OrNull())->found();
    });
}

void ChatList::GoToNextReply()
{
    GoToReply(chat->NextReply());
}

#include "moc_ChatList.cpp"
