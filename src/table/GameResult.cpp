#include "GameResult.h"

#include "look/Label.h"
#include "player/VipManager.h"

using namespace Qt::StringLiterals;

namespace {

void ShowBonus(const Optional<Label> &label, int bonus)
{
    label.Do([=](Label &text) {
        text.SetText(u"+%1"_s.arg(bonus));
        text.SetActive(bonus > 0);
    });
}

}

void GameResult::ShowWin(int reward, int fee, int cups, int exp, bool isDraw)
{
    drawTextParent.SetActive(isDraw);
    winTextParent.SetActive(!isDraw);
    cupWinGame->SetText(u"+%1"_s.arg(cups));
    expWinGame->SetText(u"+%1"_s.arg(exp));
    coinWinGame->SetText(u"+%1"_s.arg(reward));
    ShowBonus(vipCupWinGame, VipManager::GetVipCup(cups));
    ShowBonus(vipXpWinGame, VipManager::GetVipXp(exp));
    ShowBonus(vipCoinWinGame, VipManager::GetVipCoin(reward ? reward : fee));
}

void GameResult::ShowLoss(int exp)
{
    expWinGame->SetText(u"+%1"_s.arg(exp));
}

#include "moc_GameResult.cpp"
