#include "HokmGameManger.h"

#include "CardHelper.h"
#include "Dealer.h"
#include "GameResult.h"
#include "HokmUIHelper.h"
#include "Player.h"
#include "SortCardRotation.h"
#include "ads/AdsManager.h"
#include "ads/NativeBanner.h"
#include "core/util/CosmeticsUtil.h"
#include "look/Popup.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "shop/ShopManager.h"
#include "shop/ShopPanel.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void HokmGameManger::Created()
{
    if (!Instance)
        Instance = this;
}

const FrontCardInfo &HokmGameManger::FrontCard() const
{
    return CosmeticsUtil::GetChosenFrontCard(ShopManager::instance->frontCardsData,
                                             Preferences::Int(u"selectedfrontcardid"_s));
}

void HokmGameManger::FillMainDeck()
{
    const auto pile = hokmUIHelper->mainDeckTable;
    for (int i = int(mainDeck.size()); i < DeckSize; ++i)
        mainDeck.push_back(Instantiate<CardHelper>(cardHelper, pile));
    const auto &faces = FrontCard().frontSprites;
    for (int i = 0; i < DeckSize; ++i) {
        mainDeck[i]->Become(CardAt(i), faces.at(i));
        ReturnToDeck(mainDeck[i]);
    }
}

void HokmGameManger::ReturnToDeck(const Ref<CardHelper> &card)
{
    card->SetParentObject(hokmUIHelper->mainDeckTable, KeepLocal);
    card->SetActive(false);
    card->GlideTo({});
    card->TurnTo(0);
    card->ScaleTo(1);
    card->Settle();
}

void HokmGameManger::SetGameWinCondition(int points)
{
    winGameConditionNum = std::max(1, points);
}

void HokmGameManger::ShowTable()
{
    Panels::instance->OpenPanel(PlayerPanels::instance->table);
    hokmUIHelper->ShowScores();
}

void HokmGameManger::InitRound()
{
    ClearHand();
    needRemoveCards = 0;
    Dealer::Instance->dealt = {};
    AdsManager::Instance->HideNativeBanner(NativeBanner::InGame); // until the cards are dealt
    ShowTable();
    hokmUIHelper->SetPlayerPlacesInGame();
    hokmUIHelper->ShowHokm(KhalType::None);
    hokmUIHelper->ClearWinCardsPlace();
    FillMainDeck();
}

// Draws cards face up, one by one. The last one is an ace, and its seat becomes the hakem.
Task HokmGameManger::ChoiceHakem(std::vector<DrawnCard> cards)
{
    for (const DrawnCard &drawn : cards) {
        const Ref<CardHelper> card = Card(drawn.index);
        card->SetActive(true);
        card->ToggleBackCard(false);
        card->touchable = false;
        card->SetParentObject(hokmUIHelper->players.at(drawn.seat)->drawPlace, KeepPlace);
        card->MoveToLast();
        card->TurnIn(90);
        card->GlideTo({});
        card->TurnTo(float(Random::Int(-20, 20)));
        AudioManager::instance->PlayRandomHokmAudio();
        co_await Seconds(0.25f);
    }
    Card(cards.back().index)->ScaleTo(1.2f);
    hakemNum = cards.back().seat;
    co_await Seconds(1);
    FillMainDeck();
}

// After a timeout, the server may choose another trump than the player.
void HokmGameManger::ChooseHokm(KhalType kind, bool atOnce)
{
    if (isHokmed && hokm == kind)
        return;
    hokm = kind;
    isHokmed = true;
    hokmUIHelper->CloseHokmChoice();
    hokmUIHelper->ShowHokm(kind);
    if (!atOnce)
        AudioManager::instance->PlayAudioEffect(AudioManager::hokmChoise);
}

PlayKind HokmGameManger::PutCard(int seat, int index, bool atOnce)
{
    const Ref<CardHelper> card = Card(index);
    const PlayKind kind = Play(seat, *card);
    if (kind <= PlayKind::Refused)
        return kind;
    card->playerIndex = seat;
    hokmUIHelper->ThrowCard(card, kind, atOnce);
    const auto hand = hokmUIHelper->players.at(seat)->hand;
    if (atOnce) {
        hand->Settle();
    } else {
        hand->ChangePos();
        AudioManager::instance->PlayCard();
    }
    return kind;
}

bool HokmGameManger::ChangeTurn(int seat)
{
    const bool trickIsComplete = PassTurn(seat);
    hokmUIHelper->ShowTurn(trickIsComplete ? -1 : activePlayer);
    return trickIsComplete;
}

Task HokmGameManger::TakeTrick()
{
    co_await Seconds(0.7f);
    const int winner = Winner();
    co_await Run(hokmUIHelper->MoveWinnerCards(seats.at(winner).teamName));
    co_await Seconds(0.15f);
    hokmUIHelper->ClearTable();
}

int HokmGameManger::TakeTrickAtOnce()
{
    const int winner = Winner();
    hokmUIHelper->ShowWonTricks();
    hokmUIHelper->ClearTable();
    return winner;
}

Task HokmGameManger::TakeHand(HandScore score)
{
    hokmUIHelper->ShowTurn(-1);
    co_await Run(hokmUIHelper->MoveToScores(score));
    co_await Seconds(0.6f);
    hokmUIHelper->HideHandEnd();
    hokmUIHelper->ClearWinCardsPlace();
}

void HokmGameManger::ResetTable()
{
    ClearGame();
    hakemNum = 0; // until the hakem is drawn
    needRemoveCards = 0;
    PlayerPanels::instance->table->Build(); // creates it for the first game
    hokmUIHelper->ClearWinCardsPlace();
    hokmUIHelper->ClearKingLogo();
    for (const auto &player : hokmUIHelper->players)
        player->basePlayer->ResetPlayer();
    hokmUIHelper->CloseHokmChoice();
    hokmUIHelper->locked = false;
    hokmUIHelper->watched = false;
    spectators = {};
    hokmUIHelper->ShowScores();
    hokmUIHelper->tableCenterCardParent->SetActive(false);
    hokmUIHelper->HideHandEnd();
    for (const auto &card : mainDeck)
        ReturnToDeck(card);
}

// Called when the player leaves a game.
void HokmGameManger::EndGame(bool lose)
{
    const auto manager = OwnPlayer::instance;
    const auto ui = PlayerPanels::instance;
    Dealer::Instance->StopAllTasks(); // first, so that the game stops even if something fails below
    if (leader)
        leader->Stop();
    manager->ResetLucky(false);
    ResetTable();
    manager->SetMapBackground(ui->Mainbackground, ui->bgcolor);
    if (lose)
        GameResult::OpenLost(0);
    else if (manager->gameMode == GameMode::Offline)
        ui->OpenPanel(ui->mainMenu);
    CheckForForceStuff();
    VisitShop();
}

void HokmGameManger::CheckForForceStuff(std::function<void()> then)
{
    const auto manager = OwnPlayer::instance;
    const auto ads = AdsManager::Instance;
    const bool isFilmDue =
        playedNum >= manager->ForceVideo && manager->Level >= 21 && Preferences::Int(u"ads"_s) != 1;
    if (isFilmDue)
        playedNum = 0;
    const bool mayShow = ads->available && manager->Level >= 11;
    if (mayShow && isFilmDue)
        return AdsManager::RequestInterstitialAd({ u"end_game"_s }, std::move(then));
    if (mayShow && !IsShopNext()) {
        ads->HideNativeBanner(NativeBanner::SelectGame); // both use the same place
        ads->NativeBannerAd(u"end_game"_s, NativeBanner::EndGame);
    }
    if (then)
        then();
}

// The fifth game, and then every tenth.
bool HokmGameManger::IsShopNext() const
{
    return playedNum % 10 == 5 && OwnPlayer::instance->Level >= 11;
}

// Doesn't interrupt a popup, or a player who has opened another page.
void HokmGameManger::VisitShop()
{
    if (IsShopNext() && PlayerPanels::instance->mainMenu->ActiveInScene() && !Popup::IsOpen())
        ShopPanel::instance->ShowClothes(Random::Int(0, 2) == 1);
}

#include "moc_HokmGameManger.cpp"
