#include "OfflineHokmHelper.h"

#include "AiManager.h"
#include "OfflineRoomManager.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/util/EventUtil.h"
#include "guide/tutorial/TableGuide.h"
#include "platform/Random.h"
#include "player/OwnPlayer.h"
#include "table/CardHelper.h"
#include "table/Dealer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

#include <QFile>

#include <numeric>

using namespace Qt::StringLiterals;

void OfflineHokmHelper::StartGameRound()
{
    const auto manager = OwnPlayer::instance;
    if (!manager->IsFirstOfflineHokmStartGASend) {
        manager->IsFirstOfflineHokmStartGASend = true;
        EventUtil::SendEvent(u"First_Offline_Hokm_Game_Started"_s);
    }
    StartTask(CardsInit());
}

Task OfflineHokmHelper::CardsInit()
{
    const auto table = HokmGameManger::Instance;
    table->InitRound();
    if (table->mainScoreA + table->mainScoreB > 0) {
        co_await NextFrame();
        StartTask(C_DistributeCard, DistributeCard());
        co_return;
    }
    co_await Run(table->hokmUIHelper->Introduce(TableGuide::LetsGoOn));
    StartTask(C_ChoiceHakem, ChoiceHakem());
}

Task OfflineHokmHelper::ChoiceHakem()
{
    co_await Until(TableGuide::LetsGoOn);
    std::vector<int> deck(DeckSize);
    std::iota(deck.begin(), deck.end(), 0);
    Random::Shuffle(deck);
    if (OwnPlayer::instance->isLucky)
        std::swap(*std::ranges::find(deck, 12), deck.front()); // the player draws first, so he gets an ace
    co_await Run(HokmGameManger::Instance->ChoiceHakem(DrawHakem(deck, { 0, 1, 2, 3 })));
    StartTask(C_DistributeCard, DistributeCard());
}

Task OfflineHokmHelper::DistributeCard()
{
    const auto table = HokmGameManger::Instance;
    const auto dealer = Dealer::Instance;
    const auto deal = ChooseDeal();
    table->hokmUIHelper->ChangeKingImage(table->hakemNum, false);
    co_await Seconds(0.5f); // shows the crown for a moment
    co_await Run(dealer->GiveFirstCards(deal, table->hakemNum));
    co_await Run(ChooseHokm());
    co_await Run(dealer->GiveOtherCards(deal, table->hakemNum));
    BeginPlay();
    ChangeTurn(table->hakemNum);
    SaveRoomRoundData();
}

void OfflineHokmHelper::BeginPlay()
{
    AdsManager::Instance->NativeBannerAd(u"in_game"_s, NativeBanner::InGame);
    HokmGameManger::Instance->BeginPlay();
}

std::shared_ptr<DealSource> OfflineHokmHelper::ChooseDeal()
{
    const auto manager = OwnPlayer::instance;
    if (manager->Level <= manager->OfflineMaxLevelAi() || manager->isLuckyMan) {
        if (const auto number = Prepared().Choose(manager->currentOfflineIncludeChances)) {
            const std::vector<int> deck = PreparedDeals::ExchangeSuits(PreparedDeals::Deck(*number));
            return std::make_shared<KnownDeal>(HandsOf(deck, *HokmGameManger::Instance, 0));
        }
    }
    const DealBias bias{ manager->rndDef, manager->rndAi, manager->difficulty, manager->isLucky };
    return std::make_shared<BiasedDeal>(bias, luckLeft);
}

const PreparedDeals &OfflineHokmHelper::Prepared()
{
    if (!prepared) {
        QFile file(u":/assets/config/deals.txt"_s);
        if (!file.open(QIODevice::ReadOnly))
            qWarning("the prepared deals are missing");
        prepared.emplace(file.readAll());
    }
    return *prepared;
}

// A computer hakem chooses after a second; the player has no time limit.
Task OfflineHokmHelper::ChooseHokm()
{
    const auto table = HokmGameManger::Instance;
    const bool isBot = table->seats.at(table->hakemNum).isBot;
    co_await Until(TableGuide::LetsGoOn);
    if (isBot)
        C_AiPlayCard = AiManager::Instance->StartTask(AiManager::Instance->AiChooseHokm());
    else
        table->hokmUIHelper->SetHokmChoice(false);
    co_await Until([table] { return table->isHokmed; });
    co_await Seconds(isBot ? 1 : 0.3f);
}

void OfflineHokmHelper::PlayCard(const Ref<CardHelper> &playedCard)
{
    const auto table = HokmGameManger::Instance;
    const Ref<Player> player = playedCard->FindAncestor<Player>();
    if (!player) {
        qWarning("a card that isn't in any hand can't be played");
        return;
    }
    const int seat = player->index;
    const PlayKind kind = table->PutCard(seat, playedCard->index);
    if (kind == PlayKind::Ignored)
        return;
    if (kind == PlayKind::Refused)
        return table->hokmUIHelper->RefuseCard(playedCard);
    if (seat == 0)
        CountPlay(table->playedCards.back(), kind);
    ChangeTurn(table->NextPlayer());
    if (OfflineRoomManager::IsSyncingEnabled())
        OfflineRoomManager::AddPlay(seat, playedCard->index);
}

void OfflineHokmHelper::ChangeTurn(int seat)
{
    if (HokmGameManger::Instance->ChangeTurn(seat))
        StartTask(EndRound());
    else
        LetPlay();
}

void OfflineHokmHelper::LetPlay()
{
    const auto table = HokmGameManger::Instance;
    if (table->seats.at(table->activePlayer).isBot)
        C_AiPlayCard = AiManager::Instance->StartTask(AiManager::Instance->AiPlayCard());
}

Task OfflineHokmHelper::EndRound()
{
    const auto table = HokmGameManger::Instance;
    const int winner = table->Holder();
    co_await Until(TableGuide::LetsGoOn);
    co_await Run(table->TakeTrick());
    if (table->HandIsOver())
        co_await Run(EndHand(false));
    else
        ChangeTurn(winner);
}

// If the hand was restored after its last trick, its kot has already been counted.
Task OfflineHokmHelper::EndHand(bool replayed)
{
    const auto table = HokmGameManger::Instance;
    const auto manager = OwnPlayer::instance;
    if (!manager->IsFirstOfflineHokmEndGASend) {
        manager->IsFirstOfflineHokmEndGASend = true;
        EventUtil::SendEvent(u"First_Offline_Hokm_Game_Ended"_s);
    }
    CheckForLucky();
    const HandScore score = table->ScoreHand();
    if (score.team == u"B"_s)
        manager->LoseNum += 1;
    else if (!replayed)
        CountKot(score.kot);
    co_await Run(table->TakeHand(score));
    if (table->GameIsOver())
        co_await Run(EndOfGame());
    else
        StartGameRound();
}

void OfflineHokmHelper::CheckForLucky()
{
    const auto player = OwnPlayer::instance;
    if (player->luckyMan)
        player->isLucky = Random::Int(0, HokmGameManger::Instance->winGameConditionNum) == 0;
}

#include "moc_OfflineHokmHelper.cpp"
