#include "TournamentUIHelper.h"

#include "TournamentManager.h"
#include "TournamentMemberHelper.h"
#include "events/leaderboards/HonorCupUtil.h"
#include "look/Countdown.h"
#include "look/Phrase.h"
#include "look/Rows.h"
#include "platform/services/OpenUrl.h"
#include "platform/ui/Picture.h"
#include "platform/ui/ScrollView.h"
#include "server/api/Ask.h"
#include "shop/gift/RewardRows.h"
#include "shop/gift/RewardTile.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

TournamentManager &Manager()
{
    return *TournamentManager::instance;
}

}

void TournamentUIHelper::OnClickMainMenuTournamentButton()
{
    StartTask(Open());
}

Task TournamentUIHelper::Open()
{
    const LoadingPage page;
    const auto told =
        co_await Ask<QString>([](auto done, auto failed) { Manager().GetTournamentData(done, failed); });
    const TournamentState state = Manager().tournamentState;
    if (!told || state == TournamentState::None) {
        emit SetupTournamentIconsInOtherLocations(false);
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    }
    if (state == TournamentState::NoTournament)
        co_return Panels::instance->OpenErrorPanel(
            { u"No tournament is running!"_s, u"تورنومنتی در جریان نیست!"_s });
    bool isRead = false;
    Guarded("The tournament's board", [&] {
        Manager().GenerateBoard(*told);
        isRead = true;
    });
    if (!isRead)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    if (state == TournamentState::Running)
        ShowBoard();
    else
        ShowInfo();
}

void TournamentUIHelper::ShowInfo()
{
    isOver = Manager().tournamentState == TournamentState::End;
    Panels::instance->OpenPopup(tournamentInfoPanelObj);
    timeToStart->Start(Manager().SecondsLeft());
}

void TournamentUIHelper::OnClickOk()
{
    tournamentInfoPanelObj->SetActive(false);
    const QString link = Manager().endButtonLink;
    if (isOver && !link.isEmpty())
        OpenUrl::Open(link);
}

// --- the leaderboard

void TournamentUIHelper::ShowBoard()
{
    Panels::instance->OpenPanel(leaderBoardPanelObj);
    const board &shown = Manager().tournamentBoard;
    leaderBoardTimerText->Start(Manager().SecondsLeft());
    leaderBoardPanelScroller->SetVerticalPosition(1); // to the top
    for (int index = 0; index < int(prizes.size()); ++index)
        prizes[index]->Show(TournamentMemberHelper::PrizesOf(shown, index));
    GenerateBoardMembers();
}

// Reuses existing rows.
void TournamentUIHelper::GenerateBoardMembers()
{
    const board &shown = Manager().tournamentBoard;
    const int count = shown.RowCount();
    while (int(generatedLeaderBoardMember.size()) < count)
        generatedLeaderBoardMember.push_back(
            Instantiate<TournamentMemberHelper>(member, leaderBoardMembersParent));
    for (int index = 0; index < int(generatedLeaderBoardMember.size()); ++index) {
        const auto &row = generatedLeaderBoardMember[index];
        row->SetActive(index < count);
        if (index < count)
            row->Init(shown, index);
    }
    userLeaderBoardItem->InitOwn(shown);
    place = shown.client.GetScore(TournamentManager::Board) > 0 ? shown.pos + 1 : 0;
}

// Closes what no longer applies. If the player was waiting for the start, the leaderboard opens.
void TournamentUIHelper::LeaveBehind()
{
    const bool hasWaited = tournamentInfoPanelObj->ActiveSelf() && !isOver;
    tournamentInfoPanelObj->SetActive(false);
    if (leaderBoardPanelObj->ActiveSelf())
        Panels::instance->OpenPanel(Panels::instance->mainMenu);
    if (hasWaited)
        OnClickMainMenuTournamentButton();
}

void TournamentUIHelper::Play()
{
    emit PlayAsked();
}

// --- in the main menu and elsewhere

void TournamentUIHelper::ShowPrizes(const board &shown)
{
    CollectTournamentCupSprites(shown.customRewards);
    tournamentMainIconSprite = QString();
    for (const auto &reward : shown.customRewards) {
        if (!reward || reward->rewardType == GiftRewardType::none)
            continue;
        if (const Sprite picture = RewardTile::PictureOf({ reward->rewardType, reward->rewardValue }))
            tournamentMainIconSprite = picture.Name();
        break;
    }
}

void TournamentUIHelper::Tell(const Words &words)
{
    Panels::instance->ShowNotice(words, tournamentBadgeIcon->GetSprite().Name());
}

QString TournamentUIHelper::MainIcon() const
{
    const QString prize = tournamentMainIconSprite;
    return prize.isEmpty() ? tournamentMainIconDefaultSprite : prize;
}

// The icon only changes if there are several cups.
void TournamentUIHelper::CollectTournamentCupSprites(
    const std::vector<std::optional<LeaderboardCustomReward>> &rewards)
{
    mainMenuIconCupSprites.clear();
    for (const auto &reward : rewards) {
        if (reward && reward->rewardType == GiftRewardType::chamber_cup)
            mainMenuIconCupSprites += HonorCupUtil::GetHonorCupSpriteById(reward->rewardValue.toInt()).Name();
    }
    cycles = mainMenuIconCupSprites.size() > 1;
}

void TournamentUIHelper::ChangeTournamentCupSprite()
{
    if (!cycles)
        return;
    _currentCupIndex = (_currentCupIndex + 1) % int(mainMenuIconCupSprites.size());
    tournamentMainIconSprite = mainMenuIconCupSprites.at(_currentCupIndex);
}

#include "moc_TournamentUIHelper.cpp"
