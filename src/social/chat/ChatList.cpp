#include "ChatList.h"

#include "ChatUtitl.h"

#include "shop/stickers/StickerHelper.h"

namespace {

constexpr float WayToEnd = 0.2f;
constexpr float BetweenReloads = 0.1f; // seconds, even if more messages arrive
constexpr int MaxRising = 3;           // more messages at once appear without animation
}

void ChatList::Created()
{
    measure = Instantiate<ChatObject>(row, this);
    measure->SetActive(false);
    On(chat, &Chat::MessagesChanged, [this] { isChanged = true; });
    On(chat, &Chat::MessageSent, [this] { ScrollDown(); });
    On(StickerHelper::Instance, &StickerHelper::PacksChanged,
       [this] { isChanged = true; }); // shows downloaded stickers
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
    if (answered && !answered->isRemoved) // the current text, not the one in the reply
        cell->msgReply = ChatUtitl::QuoteToShow(Chat::QuoteOf(*answered));
    if (cell->isAnswerToMe)
        chat->VisitReply(cell->messageId);
    return cell;
}

void ChatList::Update(float seconds)
{
    if (chat->ListOnShow().Size() < shownCount) // some rows no longer have a message
        ShowChanges();
    VirtualList::Update(seconds);
    FollowEnd(seconds);
    sinceReload += seconds;
    const bool isHeld = IsDragged() && chat->ListOnShow().Size() >= shownCount; // doesn't move while dragged
    if (isChanged && sinceReload >= BetweenReloads && !isHeld)
        ShowChanges();
}

bool ChatList::Wheel(QVector2D notched)
{
    isChatAtEnd = false;
    return VirtualList::Wheel(notched);
}

// Stays at the end even if a keyboard or a pinned message reduces the height.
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
    } else if (isChatAtEnd && fresh > MaxRising) {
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

// The list's size doesn't change once it is full, so the last message is used to count.
int ChatList::CountNew()
{
    MessageList &messages = chat->ListOnShow();
    const int count = messages.Size(), last = messages.IndexOf(lastShown);
    lastShown = count > 0 ? messages.At(count - 1).messageId : QString();
    return last < 0 ? std::max(0, count - shownCount) : count - 1 - last;
}

// Keeps the first visible message in its place, because rows above it may have changed.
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
