#include "HokmGameManger.h"

#include "CardHelper.h"
#include "Dealer.h"
#include "HokmUIHelper.h"
#include "Player.h"
#include "SortCardRotation.h"
#include "core/util/EventUtil.h"
#include "offline/AiManager.h"
#include "offline/OfflineRoomManager.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "platform/Random.h"
#include "platform/Unbuilt.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "player/GameManager.h"
#include "player/achievements/AchievementManager.h"
#include "shell/audio/AudioManager.h"
#include "shell/main/UIManager.h"

using namespace Qt::StringLiterals;

void HokmGameManger::Created()
{
    if (!Instance)
        Instance = this;
}

// Part of the stored setting is a number from when there were only two faces.
QString HokmGameManger::Skin() const
{
    static const QStringList skins{ u"classic"_s, u"modern"_s };
    return skins.value(Preferences::Int(u"selectedfrontcardid"_s), skins.first());
}

void HokmGameManger::FillMainDeck()
{
    const auto pile = hokmUIHelper->mainDeckTable;
    for (int i = int(mainDeck.size()); i < DeckSize; ++i)
        mainDeck.push_back(Instantiate<CardHelper>(cardHelper, pile));
    const QString skin = Skin();
    for (int i = 0; i < DeckSize; ++i) {
        mainDeck[i]->Become(CardAt(i), skin);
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

void HokmGameManger::PlayCard(const Ref<CardHelper> &playedCard)
{
    const Ref<Player> player = playedCard->FindAncestor<Player>();
    if (!player) {
        qWarning("a card that no seat holds can't be played");
        return;
    }
    const int seat = player->index;
    const PlayKind kind = Play(seat, *playedCard);
    if (kind == PlayKind::Ignored)
        return;
    if (kind == PlayKind::Refused)
        return Refuse(playedCard);

    playedCard->playerIndex = seat;
    hokmUIHelper->ThrowCard(playedCard, kind, false);
    if (seat == 0)
        CountPlay(playedCards.back(), kind);
    player->hand->ChangePos();
    AudioManager::instance->PlayCard();
    ChangeTurn(NextPlayer());
    if (OfflineRoomManager::IsSyncingEnabled())
        OfflineRoomManager::AddPlay(seat, playedCard->index);
}

void HokmGameManger::Refuse(const Ref<CardHelper> &card)
{
    card->SetAngle(card->Angle() + 14); // it shakes its head
    card->Wake();
    UIManager::instance->OpenErrorPanel(
        { u"You Dont Play This Card"_s, u"کارت اشتباهی را انتخاب کرده اید"_s });
    AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
    hokmUIHelper->CheckAvailableCards();
}

void HokmGameManger::CountPlay(const PlayingCard &, PlayKind)
{
    UNBUILT("ChallengeManager::CheckChallengeWinConditions");
}

void HokmGameManger::ChangeTurn(int seat)
{
    const bool trickIsComplete = PassTurn(seat);
    if (trickIsComplete) {
        hokmUIHelper->ShowTurn(-1);
        hokmUIHelper->SetCardsColor();
        StartTask(EndRound());
    } else if (gameOn) {
        BeginTurn();
    }
}

void HokmGameManger::BeginTurn()
{
    hokmUIHelper->ShowTurn(activePlayer);
    if (activePlayer == 0) {
        AudioManager::instance->PlayAudioEffect(AudioManager::uTurn);
        hokmUIHelper->CheckAvailableCards();
    } else {
        hokmUIHelper->SetCardsColor();
    }
    if (seats.at(activePlayer).isBot)
        C_AiPlayCard = AiManager::Instance->StartTask(AiManager::Instance->AiPlayCard());
}

void HokmGameManger::ChooseHokm(KhalType kind)
{
    if (isHokmed)
        return;
    hokm = kind;
    isHokmed = true;
    hokmUIHelper->CloseHokmChoice();
    hokmUIHelper->ShowHokm(kind);
    AudioManager::instance->PlayAudioEffect(AudioManager::hokmChoise);
}

void HokmGameManger::StartGameRound()
{
    const auto manager = GameManager::instance;
    if (!manager->IsFirstOfflineHokmStartGASend) {
        manager->IsFirstOfflineHokmStartGASend = true;
        EventUtil::SendEvent(u"First_Offline_Hokm_Game_Started"_s);
    }
    StartTask(CardsInit());
}

Task HokmGameManger::CardsInit()
{
    const bool firstHand = mainScoreA == 0 && mainScoreB == 0;
    ClearHand();
    UIManager::instance->TableInit();
    hokmUIHelper->ShowHokm(KhalType::None);
    hokmUIHelper->ClearWinCardsPlace();
    FillMainDeck();
    if (firstHand) {
        hokmUIHelper->introduction.Do([](Clips &clips) {
            clips.SetActive(true);
            clips.PlayFromStart();
        });
        co_await Until(
            [this] { return !hokmUIHelper->introduction || !hokmUIHelper->introduction->IsPlaying(); });
        hokmUIHelper->introduction.SetActive(false);
        StartTask(C_ChoiceHakem, ChoiceHakem());
    } else {
        co_await NextFrame();
        C_DistributeCard = Dealer::Instance->StartTask(Dealer::Instance->DistributeCard(hakemNum));
    }
}

// Cards are dealt face up, one at a time, until somebody gets an ace.
Task HokmGameManger::ChoiceHakem()
{
    std::vector<int> left(DeckSize);
    for (int i = 0; i < DeckSize; ++i)
        left[i] = i;
    Random::Shuffle(left);
    if (GameManager::instance->isLucky)
        std::swap(*std::ranges::find(left, 12), left.back()); // the first card is the player's, and an ace

    for (int seat = 0;; seat = (seat + 1) % 4) {
        const Ref<CardHelper> card = Card(left.back());
        left.pop_back();
        card->SetActive(true);
        card->shadow.SetActive(false);
        card->ToggleBackCard(false);
        card->touchable = false;
        card->SetParentObject(hokmUIHelper->players.at(seat)->drawPlace, KeepPlace);
        card->MoveToLast();
        card->TurnIn(90);
        card->GlideTo({});
        card->TurnTo(float(Random::Int(-20, 20)));
        AudioManager::instance->PlayRandomHokmAudio();
        co_await Seconds(0.25f);
        if (card->value != Ace)
            continue;
        card->ScaleTo(1.2f);
        hakemNum = seat;
        break;
    }
    co_await Seconds(1);
    FillMainDeck();
    C_DistributeCard = Dealer::Instance->StartTask(Dealer::Instance->DistributeCard(hakemNum));
}

Task HokmGameManger::EndRound()
{
    co_await Seconds(0.7f);
    const int winner = Winner();
    co_await Run(hokmUIHelper->MoveWinnerCards(seats.at(winner).teamName));
    co_await Seconds(0.15f);
    hokmUIHelper->ClearTable();
    ClearTrick();
    if (HandIsOver())
        co_await Run(EndHand(false));
    else
        ChangeTurn(winner);
}

// What the hand brings beside its points was counted before a replay, if it was to be counted.
Task HokmGameManger::EndHand(bool replayed)
{
    const auto manager = GameManager::instance;
    if (!manager->IsFirstOfflineHokmEndGASend) {
        manager->IsFirstOfflineHokmEndGASend = true;
        EventUtil::SendEvent(u"First_Offline_Hokm_Game_Ended"_s);
    }
    manager->CheckForLucky();
    gameOn = false;
    hokmUIHelper->ShowTurn(-1);
    const HandScore score = ScoreHand();
    if (score.team == u"B"_s)
        manager->LoseNum += 1;
    else if (!replayed)
        CountKot(score.kot);
    hokmUIHelper->ShowKot(score);
    co_await Run(hokmUIHelper->MoveToScores(score.team == u"A"_s ? 0 : 1));
    co_await Seconds(0.7f);
    hokmUIHelper->ClearWinCardsPlace();
    if (GameIsOver()) {
        co_await Run(EndOfGame());
        co_return;
    }
    if (seats.at(hakemNum).teamName != score.team)
        ChangeHakem();
    StartGameRound();
}

void HokmGameManger::CountKot(Kot kot)
{
    if (kot == Kot::None)
        return;
    UNBUILT("ChallengeManager::CheckChallengeWinConditions");
    if (kot == Kot::HakemKot)
        AchievementManager::instance->CheckAchievement(AchievementType::H_Kot, true);
}

#include "moc_HokmGameManger.cpp"
