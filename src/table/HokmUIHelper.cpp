#include "HokmUIHelper.h"

#include "CardHelper.h"
#include "HandEnd.h"
#include "HokmGameManger.h"
#include "Player.h"
#include "SortCardRotation.h"
#include "VibrateManager.h"
#include "WinCard.h"
#include "core/records/CardInfo.h"
#include "core/text/LanguageManager.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Label.h"
#include "platform/Random.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Particles.h"
#include "platform/ui/Picture.h"
#include "player/AvatarUtil.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float Away = 900, Sideways = 700;

void Sparkle(const Ref<SceneObject> &place)
{
    if (const auto sparks = PlayerPanels::instance->coinParticle)
        SceneObject::Instantiate<SceneObject>(sparks, place);
}

struct Throw {
    float offset; // towards the middle
    float pulse;
    float spin; // the angle from which it turns
};

Throw HowThrown(PlayKind kind, bool aceOfTrumps)
{
    if (aceOfTrumps)
        return { 150, 1.2f, 95 };
    switch (kind) {
    case PlayKind::Follow:
        return { 50, 1.2f, 0 };
    case PlayKind::Trump:
        return { 100, 1.5f, 80 };
    case PlayKind::UnderTrump:
        return { 100, 1, 0 };
    case PlayKind::Discard:
        return { 30, 1, 0 };
    default:
        return { 40, 1, 0 };
    }
}

}

void HokmUIHelper::Created()
{
    On(OwnPlayer::instance, &OwnPlayer::LuckChanged,
       [this](bool chosen) { player01Lucky.SetActive(chosen); });
}

std::vector<int> HokmUIHelper::SetPlayerIndexes(int count)
{
    std::vector<int> all(PlayerPanels::instance->aiPlayers.size());
    for (size_t i = 0; i < all.size(); ++i)
        all[i] = int(i);
    Random::Shuffle(all);
    std::vector<int> drawn;
    for (int i = 0; i < count; ++i)
        drawn.push_back(all.empty() ? 0 : all[i % all.size()]); // repeats personas if there are too few
    return drawn;
}

void HokmUIHelper::OfflinePlayersSetup(const std::vector<int> &personas)
{
    const auto game = HokmGameManger::Instance;
    player01Lucky.SetActive(OwnPlayer::instance->isLuckyMan);
    players.at(0)->basePlayer->PlayerSetup(PlayerPanels::instance->OwnLook());
    HokmSeat &own = game->seats[0];
    own.id = players.at(0)->basePlayer->playerId;
    own.name = PlayerPanels::instance->OwnLook().name;
    own.isBot = false;
    for (int seat = 1; seat < 4; ++seat) {
        HokmSeat &state = game->seats[seat];
        const AiPlayerUI &persona = PlayerPanels::instance->aiPlayers.at(personas.at(seat - 1));
        state.name = persona.name;
        state.id = u"bot_%1_%2"_s.arg(persona.name).arg(seat);
        state.isBot = true;
        players.at(seat)->basePlayer->PlayerSetup(
            { .playerId = state.id,
              .name = LanguageManager::Choose(persona.name, persona.nameFa),
              .avatar = AvatarUtil::GetAvatarSpriteById(persona.avatar),
              .normalBorder = ExpManager::LevelAt(persona.level).border });
    }
}

void HokmUIHelper::SetIngameNameCity(const QString &name, int value)
{
    cityName->SetText(name);
    condition->SetText(QString::number(value));
}

void HokmUIHelper::SetFeeUi(int feeAmount, bool isCoinFee)
{
    feeToken.Do([=](Picture &token) { token.SetSource(isCoinFee ? u"tokens/coin"_s : u"tokens/ticket"_s); });
    const QString fee = NumberExtensionsUtil::Grouped(feeAmount);
    feeText.Do([&](Label &label) { label.SetText(feeAmount < 1 ? u"0"_s : u"-"_s + fee); });
    feeToken.SetActive(!watched); // spectators pay nothing
    feeText.SetActive(!watched);
}

void HokmUIHelper::SetPlayerPlacesInGame()
{
    duel = HokmGameManger::Instance->PlayersCount() == 2;
    for (const auto &player : players)
        player->SetActive(player->Seat().active);
}

Task HokmUIHelper::Introduce(std::function<bool()> isSeen)
{
    introduction.Do([](Clips &clips) {
        clips.SetActive(true);
        clips.PlayFromStart();
    });
    co_await Until([=, this] { return !(introduction && introduction->IsPlaying()) && isSeen(); });
    introduction.SetActive(false);
}

void HokmUIHelper::ChangeKingImage(int seat, bool quietly)
{
    for (const auto &player : players)
        player->kingImage.SetActive(player->index == seat);
    if (quietly)
        return;
    players.at(seat)->kingImage.Do([](SceneObject &crown) { Sparkle(&crown); });
    AudioManager::instance->PlayAudioEffect(seat == 0 && !watched ? AudioManager::uhakem
                                                                  : AudioManager::magic);
}

void HokmUIHelper::ShowTurn(int seat)
{
    for (const auto &player : players)
        player->basePlayer->ShowTurn(player->index == seat);
    if (seat != 0 || watched)
        return SetCardsColor();
    AudioManager::instance->PlayAudioEffect(AudioManager::uTurn);
    VibrateManager::Vibrate();
    CheckAvailableCards();
}

void HokmUIHelper::ClearKingLogo()
{
    ShowHokm(KhalType::None);
    ShowTurn(-1);
    for (const auto &player : players)
        player->kingImage.SetActive(false);
}

void HokmUIHelper::SetHokmChoice(bool isNewPanel)
{
    if (isNewPanel)
        return newHokmChoicePanel->SetActive(true);
    const auto &faces = HokmGameManger::Instance->FrontCard().frontSprites;
    for (const auto &card : hokmChoiceCards) {
        const KhalType suit = EnumFrom<KhalType>(card->choice.value()).value_or(KhalType::Del);
        for (int ace = 12; ace < DeckSize; ace += 13) {
            if (CardAt(ace).khal == suit)
                card->Become(CardAt(ace), faces.at(ace));
        }
    }
    hokmChoicePanel->SetActive(true);
}

void HokmUIHelper::SetupNewHokmPanel(bool onlySarasNaras)
{
    for (const auto &card : hokmChoiceCardsNew) {
        const auto kind = EnumFrom<KhalType>(card->choice.value());
        card->SetActive(!onlySarasNaras || (kind && IsSarasNarasKhalType(*kind)));
    }
}

void HokmUIHelper::CloseHokmChoice()
{
    hokmChoicePanel->SetActive(false);
    newHokmChoicePanel->SetActive(false);
}

// Some card designs have their own suits.
void HokmUIHelper::ShowHokm(KhalType hokm)
{
    headerChosenKhal->SetActive(hokm >= KhalType::Del);
    if (hokm < KhalType::Del)
        return;
    const auto &own = HokmGameManger::Instance->FrontCard().khalSprites;
    const size_t suit = size_t(hokm) - size_t(KhalType::Del);
    headerChosenKhal->SetSprite(suit < own.size() ? own[suit] : Sprite(u"suits/"_s + NameOf(hokm).toLower()));
}

// Each seat has a fixed place. A dragged card ends slightly towards where it was dropped.
QVector2D HokmUIHelper::PlaceOf(int seat, const Ref<CardHelper> &card) const
{
    const Ref<SceneObject> usual = seat == 0 ? localPlayerThrowCardDefaultPosition : players.at(seat)->thrown;
    const QVector2D place = usual->ScenePosition() - table->ScenePosition();
    return seat == 0 && !card->doubleClickMode ? place + (card->Position() - place) * 0.05f : place;
}

void HokmUIHelper::GiveCard(int seat, const Ref<CardHelper> &card, bool atOnce)
{
    const auto hand = players.at(seat)->hand;
    card->SetActive(true);
    card->SetParentObject(hand, KeepPlace);
    card->MoveToLast();
    card->ToggleBackCard(seat != 0 || watched);
    card->touchable = seat == 0 && !watched;
    card->speed = float(hand->speed);
    card->GlideTo({});
    card->TurnTo(hand->face);
    card->ScaleTo(1);
    if (atOnce)
        card->Settle();
}

void HokmUIHelper::ThrowCard(const Ref<CardHelper> &card, PlayKind kind, bool atOnce)
{
    const bool aceOfTrumps =
        card->value == Ace && kind <= PlayKind::Follow && card->khal == HokmGameManger::Instance->hokm;
    const Throw how = HowThrown(kind, aceOfTrumps);
    const bool strong = aceOfTrumps || kind == PlayKind::Trump;
    card->SetParentObject(table, KeepPlace);
    card->MoveToLast();
    card->touchable = false;
    card->isSelect = false;
    card->freeze = false;
    card->ToggleBackCard(false);
    card->speed = 7;

    const QVector2D place = PlaceOf(card->playerIndex, card);
    card->GlideTo(place - place.normalized() * how.offset * 0.15f);
    card->TurnTo(float(Random::Int(-6, 7)));
    card->ScaleTo(1);
    if (atOnce)
        return card->Settle();

    if (strong) {
        card->SetAngle(card->Angle() + how.spin);
        if (!card->particle.empty())
            card->particle.at(aceOfTrumps ? card->particle.size() - 1 : 0)->SetActive(true);
        tableAnim.Do([](Clips &clips) { clips.PlayFromStart(u"shake"_s); });
        AudioManager::instance->PlayAudioEffect(AudioManager::breake);
    } else if (card->playerIndex != 0) {
        card->TurnIn(90);
    }
    if (how.pulse > 1)
        StartTask(CardScale(card, how.pulse));
}

Task HokmUIHelper::CardScale(Ref<CardHelper> card, float scale)
{
    card->ScaleTo(scale);
    co_await Seconds(0.1f);
    if (card)
        card->ScaleTo(1);
}

void HokmUIHelper::RefuseCard(const Ref<CardHelper> &card)
{
    card->SetAngle(card->Angle() + 14); // shakes the card
    card->Wake();
    PlayerPanels::instance->OpenErrorPanel(
        { u"You can't play this card"_s, u"این کارت را نمی‌توانی بازی کنی"_s });
    AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
    CheckAvailableCards();
}

void HokmUIHelper::CheckAvailableCards()
{
    const auto game = HokmGameManger::Instance;
    const bool mustFollow = !game->tableCards.empty() && !game->CanIPlay(game->seats[0]);
    for (const auto &card : players.at(0)->hand->Cards()) {
        card->dimmed = mustFollow && card->khal != game->khalOfTable->khal;
        card->raised = mustFollow && !card->dimmed;
    }
}

void HokmUIHelper::SetCardsColor()
{
    for (const auto &card : players.at(0)->hand->Cards()) {
        card->dimmed = false;
        card->raised = false;
    }
}

void HokmUIHelper::UnselectHand()
{
    for (const auto &card : players.at(0)->hand->Cards())
        card->Select(false);
}

std::vector<Ref<CardHelper>> HokmUIHelper::TrickCards() const
{
    return table->FindAll<CardHelper>();
}

void HokmUIHelper::LockHand(bool lock)
{
    locked = lock;
    for (const auto &card : players.at(0)->hand->Cards()) {
        if (lock && card->isDragging)
            card->ResetDrag();
    }
}

// Shows each hand on the felt, next to its player.
void HokmUIHelper::ShowHands()
{
    constexpr QVector2D middles[] = { {}, { 128, -20 }, { 0, 150 }, { -128, -20 } };
    constexpr float Step = 26;
    for (const auto &card : players.at(0)->hand->Cards())
        card->ToggleBackCard(false);
    for (int seat = 1; seat < 4; ++seat) {
        const auto cards = players.at(seat)->hand->Cards();
        for (size_t i = 0; i < cards.size(); ++i) {
            cards[i]->ToggleBackCard(false);
            cards[i]->SetParentObject(table, KeepPlace);
            cards[i]->MoveToLast();
            cards[i]->GlideTo(middles[seat] + QVector2D((i - (cards.size() - 1) / 2.0f) * Step, 0));
            cards[i]->TurnTo(0);
            cards[i]->ScaleTo(0.55f);
        }
    }
}

int HokmUIHelper::PileSeat(const QString &team) const
{
    const auto &seats = HokmGameManger::Instance->seats;
    const auto first = std::ranges::find_if(
        seats, [&](const HokmSeat &seat) { return seat.active && seat.teamName == team; });
    return int(first - seats.begin());
}

// The trick is collected in the middle, then flies to the team that has won it.
Task HokmUIHelper::MoveWinnerCards(QString team)
{
    const int seat = PileSeat(team);
    const QVector2D away = seat % 2 ? QVector2D(Sideways, 0) : QVector2D(0, seat ? Away : -Away);
    const auto cards = TrickCards();
    for (const auto &card : cards) {
        card->GlideTo({});
        card->TurnTo(seat % 2 ? 90 : 0);
        card->ScaleTo(1);
    }
    co_await Seconds(0.35f);
    AudioManager::instance->PlayRandomTakeCards();
    for (const auto &card : cards) {
        if (card)
            card->GlideTo(away);
    }
    co_await Seconds(0.2f);
    ShowWonTricks();
}

void HokmUIHelper::ShowWonTricks()
{
    const auto game = HokmGameManger::Instance;
    const auto show = [](const Ref<Player> &player, int tricks) {
        for (int i = 0; i < int(player->winCardPlaces.size()); ++i)
            player->winCardPlaces[i]->SetActive(i < tricks);
    };
    show(players.at(PileSeat(u"A"_s)), game->roundScoreA);
    show(players.at(PileSeat(u"B"_s)), game->roundScoreB);
    const auto write = [](int tricks) {
        return [tricks](Label &label) { label.SetText(tricks ? QString::number(tricks) : QString()); };
    };
    roundScoreATxt.Do(write(game->roundScoreA));
    roundScoreBTxt.Do(write(game->roundScoreB));
}

RefList<WinCard> HokmUIHelper::WonTricks(const QString &team) const
{
    RefList<WinCard> tricks = players.at(PileSeat(team))->winCardPlaces;
    std::erase_if(tricks, [](const auto &trick) { return !trick->ActiveSelf(); });
    return tricks;
}

Task HokmUIHelper::MoveToScores(HandScore score)
{
    const bool ours = score.team == u"A"_s;
    const Ref<HandEnd> moment = ours && score.kot != Kot::None ? kotMoment : handMoment;
    const RefList<WinCard> tricks = WonTricks(score.team);
    (ours ? roundScoreATxt : roundScoreBTxt).Do([](Label &label) { label.SetText({}); });
    moment->Show(score);
    co_await Run(GatherTricks(tricks, moment->tricksPlace));
    co_await Seconds(1.2f);
    const Ref<Label> label = ours ? mainScoreATxt : mainScoreBTxt;
    moment->SendPoints(label->ScenePosition());
    co_await Run(SendToScore(tricks, label));
    moment->Close();
    ScoreUp(score.team);
}

// Places the tricks side by side.
Task HokmUIHelper::GatherTricks(RefList<WinCard> tricks, Ref<SceneObject> place)
{
    const QVector2D middle = place->ScenePosition() - tmpPlaces->ScenePosition();
    for (size_t i = 0; i < tricks.size(); ++i) {
        const float fromMiddle = i - (tricks.size() - 1) / 2.0f;
        tricks[i]->SetParentObject(tmpPlaces, KeepPlace);
        tricks[i]->GlideTo(middle + QVector2D(fromMiddle * 42, -fromMiddle * fromMiddle), -fromMiddle * 4, 1);
        AudioManager::instance->PlayAudioEffect(AudioManager::zing);
        co_await Seconds(0.05f);
    }
}

Task HokmUIHelper::SendToScore(RefList<WinCard> tricks, Ref<Label> score)
{
    for (const auto &trick : tricks) {
        co_await Seconds(0.04f);
        trick->GlideTo(score->ScenePosition() - tmpPlaces->ScenePosition(), 0, 0.2f);
    }
    co_await Seconds(0.15f);
}

void HokmUIHelper::HideHandEnd()
{
    handMoment->SetActive(false);
    kotMoment->SetActive(false);
}

void HokmUIHelper::ScoreUp(const QString &team)
{
    ShowScores();
    const bool ours = team == u"A"_s;
    (ours ? scoreUpA : scoreUpB).Do([](Clips &clips) { clips.PlayFromStart(); });
    Sparkle(ours ? mainScoreATxt : mainScoreBTxt);
    AudioManager::instance->PlayAudioEffect(AudioManager::scoreUp);
}

void HokmUIHelper::ShowScores()
{
    const auto game = HokmGameManger::Instance;
    mainScoreATxt->SetText(QString::number(game->mainScoreA));
    mainScoreBTxt->SetText(QString::number(game->mainScoreB));
}

void HokmUIHelper::ClearWinCardsPlace()
{
    for (const auto &player : players) {
        for (const auto &card : player->winCardPlaces) {
            card->SetParentObject(player->winCardPlacesParent, KeepLocal);
            card->Rest();
            card->SetRotation();
            card->SetActive(false);
        }
    }
    roundScoreATxt.Do([](Label &label) { label.SetText({}); });
    roundScoreBTxt.Do([](Label &label) { label.SetText({}); });
}

void HokmUIHelper::ClearTable()
{
    const auto game = HokmGameManger::Instance;
    for (const auto &card : TrickCards())
        game->ReturnToDeck(card);
    game->ClearTrick();
}

#include "moc_HokmUIHelper.cpp"
