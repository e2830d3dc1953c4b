#include "LeaderBoard.h"

#include "LeaderboardProfile.h"
#include "UILeaderBoardItem.h"
#include "core/text/LanguageManager.h"
#include "look/Caption.h"
#include "look/Countdown.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/reminders/NotificationsManager.h"
#include "server/api/Ask.h"
#include "server/api/EventOperations.h"
#include "server/api/Social.h"
#include "shop/GiftUtil.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Profile, [] {
    const auto boards = LeaderBoard::instance;
    const auto lock = [boards](int level) {
        boards->leaderboardLock = level < LeaderBoard::LeaderboardLevel() || !LeaderBoard::AreOpen();
    };
    lock(OwnPlayer::instance->Level);
    boards->On(ExpManager::instance, &ExpManager::LevelReached, lock);
});

constexpr int Steps = 3;                  // places on the podium; the others are in the list
constexpr int posInLeaderboard = 50;      // the last place that is reminded of the board's end
constexpr int ReminderTime = 2 * 60 * 60; // seconds before the end
const QStringList PaidBoards{ u"daily"_s, u"weekly"_s, u"monthly"_s };
constexpr AppSetting<int> UpdateTime{ "lb_updatetime", 30 };

// The rewards that are being collected. If the game closes meanwhile, the server has paid those that it no
// longer lists, and their coins are added with the next response.
const QString Collecting = u"board_rewards"_s;

QStringList LinesOf(const std::vector<board::Reward> &won)
{
    QStringList lines;
    for (const board::Reward &each : won)
        lines += QStringList{ each.note, each.date, QString::number(each.reward) }.join(u'|');
    return lines;
}

int LostLastTime(const std::vector<board::Reward> &stillTold)
{
    int sum = 0;
    const QStringList told = LinesOf(stillTold);
    for (const QString &line : Preferences::Text(Collecting).split(u'\n', Qt::SkipEmptyParts)) {
        if (!told.contains(line))
            sum += line.section(u'|', -1).toInt();
    }
    Preferences::Remove(Collecting);
    return sum;
}

void GiveCoins(int coins)
{
    if (coins <= 0)
        return;
    GiftUtil::GrantAndShow({ { u"coin"_s, QString::number(coins) } }, { .resource = u"LeaderBoard"_s },
                           { u"Leaderboard reward"_s, u"جایزهٔ جدول رده‌بندی"_s });
    OwnPlayer::instance->SaveOnline();
}

void FillRow(UILeaderBoardItem &row, const QString &name, const board &shown, int place)
{
    const BoardItem &item = shown.Items.at(place);
    row.Initial({ .boardName = name,
                  .rank = place,
                  .score = item.score,
                  .coin = board::At(shown.reward_list, place),
                  .ticket = board::At(shown.ticket_list, place) },
                UILeaderBoardItem::LookOf(item.data));
}

}

void LeaderBoard::StartLeaderboard()
{
    const int level = LeaderboardLevel();
    if (!AreOpen())
        return Panels::instance->OpenErrorPanel({ u"This is closed for now"_s, u"این بخش فعلاً بسته است"_s });
    if (OwnPlayer::instance->Level < level)
        return Panels::instance->OpenErrorPanel(
            { u"This opens at level %1"_s.arg(level),
              u"این بخش از سطح %1 باز می‌شود"_s.arg(level) });
    const bool first = !boardItemsParent;
    Panels::instance->OpenPanel(leaderboardPanel);
    if (first) {
        On(boardItemsParent, &FetchedList::retryAsked, [this] { Leaderboard(currentBoard); });
        On(timerLbl, &Countdown::Over, [this] { Leaderboard(currentBoard); });
    }
    Leaderboard(currentBoard);
}

// A board that was fetched before is shown at once, even if it is fetched again.
void LeaderBoard::Leaderboard(const QString &boardName)
{
    const bool other = boardName != currentBoard;
    currentBoard = boardName;
    openPlace = other ? -1 : openPlace;
    const auto known = boards.find(boardName);
    if (known != boards.end())
        ShowRows();
    else if (other)
        Clear();
    if (known == boards.end() || !known->second.IsFresh())
        StartTask(Fetch(boardName));
}

void LeaderBoard::Clear()
{
    boardItemsParent->Clear();
    for (const auto &winner : winners)
        winner->SetActive(false);
    userleaderBoardItem->SetActive(false);
    ends = false;
}

Task LeaderBoard::Fetch(QString boardName)
{
    const int asked = collections;
    // The server calculates the scores from the player's save.
    co_await Ask<QString>([](const auto &done, const auto &failed) {
        OwnPlayer::instance->SaveOnline([done] { done({}); }, [failed] { failed({}); });
    });
    const auto reply = co_await Ask<QString>(Social::Leaderboard, boardName);
    std::optional<board> fetched;
    if (reply)
        Guarded("Reading a leaderboard", [&] { fetched = board::Parse(*reply, float(UpdateTime())); });
    if (!fetched) {
        if (boardName == currentBoard && !boards.contains(boardName))
            boardItemsParent->ShowFailure();
        if (!reply && !reply.IsRefused() && leaderboardPanel->ActiveSelf())
            Panels::instance->OpenErrorPanel(Phrase::NoInternet);
        co_return;
    }
    // If rewards were collected meanwhile, this response may still list them, so it isn't used for rewards.
    const auto won = std::exchange(fetched->client_rewards, {});
    Show(boardName, std::move(*fetched));
    if (asked != collections || collections % 2 != 0)
        co_return;
    GiveCoins(LostLastTime(won));
    if (!won.empty())
        StartTask(CollectRewards(won));
}

void LeaderBoard::Show(const QString &boardName, board fetched)
{
    if (boardName == u"daily"_s)
        LeaderboardLastHourNotif(fetched);
    boards[boardName] = std::move(fetched);
    if (boardName == currentBoard)
        ShowRows();
}

void LeaderBoard::ShowRows()
{
    const QString name = currentBoard;
    const board &shown = boards.at(name);
    const int count = shown.RowCount();
    for (int place = 0; place < int(winners.size()); ++place) {
        winners[place]->SetActive(place < count);
        if (place < count)
            FillRow(*winners[place], name, shown, place);
    }
    if (openPlace >= count)
        openPlace = -1;
    boardItemsParent->phase = count > Steps ? FetchedList::Filled : FetchedList::Empty;
    boardItemsParent->list->SetSource(this);
    ShowOwnPlace(shown);
    const int left = shown.seconds();
    ends = left > 0;
    if (ends)
        timerLbl->Start(left);
}

int LeaderBoard::CellCount(const VirtualList &)
{
    const auto shown = boards.find(currentBoard);
    return shown == boards.end() ? 0 : std::max(0, shown->second.RowCount() - Steps) + int(openPlace >= 0);
}

int LeaderBoard::PlaceAt(int index) const
{
    const int place = index + Steps;
    return openPlace < 0 || place <= openPlace ? place : place == openPlace + 1 ? -1 : place - 1;
}

float LeaderBoard::CellSize(const VirtualList &, int index)
{
    return PlaceAt(index) < 0 ? profileSize : boardItemsParent->rowSize;
}

Ref<SceneObject> LeaderBoard::Cell(VirtualList &list, int index)
{
    const board &shown = boards.at(currentBoard);
    const int place = PlaceAt(index);
    if (place < 0) {
        const auto card = list.Reuse<LeaderboardProfile>(profileCard);
        card->Init(currentBoard, shown.Items.at(openPlace).data);
        return card;
    }
    const auto row = list.Reuse<UILeaderBoardItem>(boardItemsParent->row);
    FillRow(*row, currentBoard, shown, place);
    return row;
}

void LeaderBoard::GetProfile(int place)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::buttonClick);
    openPlace = place == openPlace ? -1 : place;
    boardItemsParent->list->Reload();
}

void LeaderBoard::ShowOwnPlace(const board &shown)
{
    userleaderBoardItem->SetActive(true);
    PlayerLook look = PlayerPanels::instance->OwnLook();
    look.name = LanguageManager::Choose(u"You"_s, u"تو"_s);
    const int score = shown.client.GetScore(currentBoard), place = score > 0 ? shown.pos : -1;
    userleaderBoardItem->Initial({ .boardName = currentBoard,
                                   .rank = place,
                                   .score = score,
                                   .coin = board::At(shown.reward_list, place),
                                   .ticket = board::At(shown.ticket_list, place) },
                                 look);
    if (const Words next = shown.ToNextPlace(currentBoard); next != Words()) // empty for the leader
        userleaderBoardItem->rewardLbl->SetWords(next);
}

Task LeaderBoard::CollectRewards(std::vector<board::Reward> won)
{
    constexpr int Attempts = 3;
    ++collections;
    Preferences::SetText(Collecting, LinesOf(won).join(u'\n'));
    QStringList collected;
    for (const QString &name : PaidBoards) {
        for (int attempt = 0; attempt < Attempts && !collected.contains(name); ++attempt) {
            if (co_await Ask<QString>(Social::Collect_Reward, name))
                collected += name;
        }
        if (!collected.contains(name))
            break;
    }
    ++collections;
    // The server won't list the collected boards again, even if another one failed. Whether that one was paid
    // will follow from the next response.
    int sum = 0;
    std::vector<board::Reward> open;
    for (const board::Reward &each : won) {
        if (collected == PaidBoards || collected.contains(each.note))
            sum += each.reward;
        else
            open.push_back(each);
    }
    Preferences::SetText(Collecting, LinesOf(open).join(u'\n'));
    GiveCoins(sum);
}

// Scheduled whenever the board is fetched, so that it doesn't depend on how the game is closed.
void LeaderBoard::LeaderboardLastHourNotif(const board &daily)
{
    const int seconds = daily.seconds();
    const bool hasPlace = daily.client.GetScore(u"daily"_s) > 0 && daily.pos != 0;
    if (hasPlace && daily.pos <= posInLeaderboard && seconds > ReminderTime)
        NotificationsManager::instance->SetNotification(u"leaderboard"_s, seconds - ReminderTime);
}

#include "moc_LeaderBoard.cpp"
