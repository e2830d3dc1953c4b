#include "GameResult.h"

#include "HokmGameManger.h"
#include "ads/AdsManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Label.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/rating/RateUsHelper.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

QString Gain(int amount)
{
    return u"+"_s + NumberExtensionsUtil::Grouped(amount);
}

void ShowBonus(const Optional<Label> &label, int bonus)
{
    label.Do([=](Label &text) {
        text.SetText(Gain(bonus));
        text.SetActive(bonus > 0);
    });
}

}

void GameResult::OpenWon(int reward, int fee, int cups, int exp, bool onlineMode, bool isDraw,
                         bool isTicketFee, int piggyTickets)
{
    const auto ui = PlayerPanels::instance;
    ui->Show(ui->wonPanel);
    const auto shown = ui->wonPanel->Screen<GameResult>();
    shown->piggyTicketWinGame = piggyTickets;
    shown->ShowWin(reward, fee, cups, exp, isDraw, onlineMode, isTicketFee);
    if (onlineMode)
        RateUsHelper::Instance->CheckRatingPanel();
}

void GameResult::OpenLost(int exp)
{
    const auto ui = PlayerPanels::instance;
    ui->Show(ui->lostPanel);
    ui->lostPanel->Screen<GameResult>()->ShowLoss(exp);
}

void GameResult::ShowScore()
{
    const auto game = HokmGameManger::Instance;
    finalScore.SetActive(game->mainScoreA + game->mainScoreB > 0);
    finalScore.Do(
        [&](Label &label) { label.SetText(u"%1 : %2"_s.arg(game->mainScoreA).arg(game->mainScoreB)); });
    hasCounts = game->spectators.counted;
    visitors = game->spectators.visitors;
    donations = game->spectators.donations;
    predictions = game->spectators.predictions;
}

// A subscription only adds coins to offline games.
void GameResult::ShowWin(int reward, int fee, int cups, int exp, bool draw, bool onlineMode, bool isTicketFee)
{
    ShowScore();
    inTickets = onlineMode && isTicketFee;
    forVideo = !onlineMode && AdsManager::Instance->available ? fee : 0;
    isDraw = draw;
    cupWinGame->SetText(Gain(cups));
    expWinGame->SetText(Gain(exp));
    coinWinGame->SetText(Gain(reward));
    ShowBonus(vipCupWinGame, VipManager::GetVipCup(cups));
    ShowBonus(vipXpWinGame, VipManager::GetVipXp(exp));
    ShowBonus(vipCoinWinGame, onlineMode ? 0 : VipManager::GetVipCoin(reward ? reward : fee));
}

void GameResult::WatchForMore()
{
    forVideo = 0;
    AdsManager::Instance->DoubleGiftReward();
}

void GameResult::ShowLoss(int exp)
{
    ShowScore();
    exp += VipManager::GetVipXp(exp); // included, because this panel has no separate tile for them
    expWinGame->SetText(Gain(exp));
    const auto game = HokmGameManger::Instance;
    duel = game->PlayersCount() == 2;
    ownPoints = game->mainScoreA;
    theirPoints = game->mainScoreB;
    neededPoints = game->winGameConditionNum;
    const auto levels = ExpManager::instance;
    level = OwnPlayer::instance->Level;
    levelFilled = float(levels->currentExp + exp) / levels->maxValue;
}

#include "moc_GameResult.cpp"
