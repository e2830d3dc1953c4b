#include "Dealer.h"

#include "CardHelper.h"
#include "HokmGameManger.h"
#include "HokmUIHelper.h"
#include "Player.h"
#include "SortCardRotation.h"
#include "offline/AiManager.h"
#include "offline/OfflineRoomManager.h"
#include "offline/OfflineUIHelper.h"
#include "platform/Random.h"
#include "platform/Unbuilt.h"
#include "player/GameManager.h"
#include "shell/audio/AudioManager.h"

#include <QFile>

#include <algorithm>

using namespace Qt::StringLiterals;

const std::vector<PreparedDeal> &Dealer::Prepared()
{
    if (!prepared) {
        QFile file(u":/assets/config/deals.json"_s);
        if (!file.open(QIODevice::ReadOnly))
            qWarning("the prepared deals are missing");
        prepared = PreparedDeals::Read(file.readAll());
    }
    return *prepared;
}

std::unique_ptr<DealSource> Dealer::ChooseDeal()
{
    const auto manager = GameManager::instance;
    if (manager->Level <= manager->OfflineMaxLevelAi() || manager->isLuckyMan) {
        if (const PreparedDeal *deal =
                PreparedDeals::Choose(Prepared(), manager->currentOfflineIncludeChances))
            return std::make_unique<KnownDeal>(deal->BySeat());
    }
    const DealBias bias{ manager->rndDef, manager->rndAi, manager->difficulty, manager->isLucky };
    return std::make_unique<BiasedDeal>(bias, luckLeft);
}

Task Dealer::DistributeCard(int hakemNum)
{
    const auto game = HokmGameManger::Instance;
    const auto view = game->hokmUIHelper;
    source = ChooseDeal();
    dealt.assign(4, {});
    view->ChangeKingImage(hakemNum, false);
    co_await Seconds(0.5f); // everyone looks at the crown
    view->tableCenterCardParent->SetActive(true);
    co_await Run(DealRound(hakemNum, 0, 5));
    co_await Run(Sort(false));
    co_await Seconds(0.3f);
    for (const auto &player : view->players)
        player->hand->ChangePos();
    co_await Run(ChooseHokm(hakemNum));

    for (const auto &player : view->players)
        player->hand->ResetPos();
    co_await Run(DealRound(hakemNum, 5, 4));
    co_await Run(DealRound(hakemNum, 9, 4));
    view->tableCenterCardParent->SetActive(false);
    FinishDeal(hakemNum);
    for (int seat = 1; seat < 4; ++seat)
        view->players.at(seat)->hand->ChangePos();
    StartTask(Sort(true));
    SaveRoomRoundData(hakemNum);
}

Task Dealer::DealRound(int hakemNum, int first, int count)
{
    const auto game = HokmGameManger::Instance;
    for (int turn = 0; turn < 4; ++turn) {
        for (int number = first; number < first + count; ++number) {
            GiveCard((hakemNum + turn) % 4, number, false);
            AudioManager::instance->PlayRandomDistAudio();
            co_await Seconds(game->cardMoveSpeed);
        }
        co_await Seconds(game->cardMoveToNextPlayer);
    }
}

void Dealer::GiveCard(int seat, int number, bool atOnce)
{
    const auto game = HokmGameManger::Instance;
    const DealSource::Card given = source->Next(*game, seat, number);
    OfflineShuffleCardData &record = dealt.at(seat);
    record.CardsIndexes.push_back(given.index);
    if (given.rolls) {
        record.RndDefs.push_back(given.rolls->first);
        record.RndAis.push_back(given.rolls->second);
    }

    const Ref<CardHelper> card = game->Card(given.index);
    const auto hand = game->hokmUIHelper->players.at(seat)->hand;
    game->seats.at(seat).cards.push_back(*card);
    card->SetActive(true);
    card->SetParentObject(hand, KeepPlace);
    card->MoveToLast();
    card->ToggleBackCard(seat != 0);
    card->touchable = seat == 0;
    card->speed = float(hand->speed);
    card->GlideTo({});
    card->TurnTo(hand->face);
    card->ScaleTo(1);
    if (atOnce)
        card->Settle();
}

// A computer hakem doesn't keep the others waiting; the player takes the time he needs.
Task Dealer::ChooseHokm(int hakemNum)
{
    const auto game = HokmGameManger::Instance;
    if (game->seats.at(hakemNum).isBot)
        game->C_AiPlayCard = AiManager::Instance->StartTask(AiManager::Instance->AiChooseHokm());
    else
        game->hokmUIHelper->SetHokmChoice(false);
    co_await Until([game] { return game->isHokmed; });
    co_await Seconds(game->seats.at(hakemNum).isBot ? 1 : 0.3f);
}

void Dealer::FinishDeal(int hakemNum)
{
    const auto game = HokmGameManger::Instance;
    game->CalculateHokmNum();
    game->ClearLists();
    game->gameOn = true;
    UNBUILT("AdsManager::NativeBannerAd");
    game->ChangeTurn(hakemNum);
}

void Dealer::SortHand()
{
    const auto game = HokmGameManger::Instance;
    auto &cards = game->seats[0].cards;
    std::ranges::sort(cards, {}, &PlayingCard::index);
    for (const PlayingCard &card : cards)
        game->Card(card.index)->MoveToLast();
}

Task Dealer::Sort(bool fan)
{
    const auto hand = HokmGameManger::Instance->hokmUIHelper->players.at(0)->hand;
    hand->ResetPos();
    co_await Seconds(0.1f);
    SortHand();
    if (!fan)
        co_return;
    co_await Seconds(0.25f);
    hand->ChangePos(50);
    AudioManager::instance->PlayBoooor();
}

void Dealer::SaveRoomRoundData(int hakemNum)
{
    if (!OfflineRoomManager::IsSyncingEnabled())
        return;
    const auto game = HokmGameManger::Instance;
    OfflineRoomManager::SetRoomRoundData({ .Round = game->mainScoreA + game->mainScoreB + 1,
                                           .KhalType = game->hokm,
                                           .TeamASetScore = game->mainScoreA,
                                           .TeamBSetScore = game->mainScoreB,
                                           .HakemPlayerIndex = hakemNum,
                                           .ShuffledCards = dealt });
    OfflineRoomManager::SetOfflineLeaveWarningRejoin(true);
    OfflineUIHelper::Instance->SetLeaveWarningTitle(true);
}

void Dealer::DealAgain(const OfflineRoomRoundData &round)
{
    const auto game = HokmGameManger::Instance;
    std::array<std::vector<int>, 4> hands;
    for (int seat = 0; seat < 4; ++seat)
        hands[seat] = round.ShuffledCards.at(seat).CardsIndexes;
    source = std::make_unique<KnownDeal>(hands);
    dealt.assign(4, {});
    for (int number = 0; number < 13; ++number) {
        for (int seat = 0; seat < 4; ++seat)
            GiveCard(seat, number, true);
    }
    SortHand();
    game->CalculateHokmNum();
    game->ClearLists();
    game->gameOn = true;
}

#include "moc_Dealer.cpp"
