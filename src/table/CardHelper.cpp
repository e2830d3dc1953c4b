#include "CardHelper.h"

#include "HokmGameManger.h"
#include "HokmUIHelper.h"
#include "Player.h"
#include "platform/Scenes.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "stage/audio/AudioManager.h"

#include <QMouseEvent>

#include <cmath>

namespace {

constexpr float SelectedScale = 1.1f;
constexpr float PlayZone = 0.45f; // share of the shorter side, around the middle

float Towards(float from, float to, float share)
{
    return from + (to - from) * std::min(share, 1.0f);
}

}

void CardHelper::Become(const PlayingCard &card, const Sprite &face)
{
    PlayingCard::operator=(card);
    image->SetSprite(face);
    isSelect = false;
    freeze = false;
    doubleClickMode = true;
    touchable = true;
    dimmed = false;
    raised = false;
    for (const auto &effect : particle)
        effect->SetActive(false);
}

void CardHelper::ToggleBackCard(bool back)
{
    backSide->SetActive(back);
    image->SetActive(!back);
}

bool CardHelper::ShowsBack() const
{
    return backSide && backSide->ActiveSelf();
}

void CardHelper::GlideTo(QVector2D newTarget)
{
    target = newTarget;
    moving = true;
}

void CardHelper::TurnTo(float degrees)
{
    angle = degrees;
    moving = true;
}

void CardHelper::ScaleTo(float newScale)
{
    scaleGoal = newScale;
    moving = true;
}

void CardHelper::TurnIn(float degrees)
{
    turned = degrees;
    moving = true;
}

void CardHelper::Settle()
{
    SetPosition(target);
    SetAngle(angle - ParentAngle());
    setScale(scaleGoal);
    turned = 0;
    velocity = {};
    moving = false;
}

float CardHelper::ParentAngle() const
{
    float sum = 0;
    for (const QQuickItem *item = parentItem(); item; item = item->parentItem())
        sum -= float(item->rotation());
    return sum;
}

// Each frame covers the same share of the remaining way; the movement starts and ends slowly.
void CardHelper::Update(float seconds)
{
    if (!moving || isDragging || freeze || seconds <= 0)
        return;
    const float omega = 2 / std::max(0.0001f, seconds * speed), k = omega * seconds;
    const float fading = 1 / (1 + k + 0.48f * k * k + 0.235f * k * k * k);
    const QVector2D position = Position(), way = position - target;
    const QVector2D pull = (velocity + omega * way) * seconds;
    velocity = (velocity - omega * pull) * fading;
    QVector2D next = target + (way + pull) * fading;
    if (QVector2D::dotProduct(target - position, next - target) > 0) { // has passed the target
        next = target;
        velocity = {};
    }
    SetPosition(next);

    const float toAngle = std::remainder(angle - ParentAngle() - Angle(), 360.0f);
    SetAngle(Angle() + Towards(0, toAngle, seconds * speed * 2));
    setScale(Towards(float(scale()), scaleGoal, seconds * speed * 2.5f));
    turned = Towards(turned, 0, seconds * speed * 2);
    if ((next - target).lengthSquared() < 0.1f && std::abs(toAngle) < 0.2f && std::abs(turned) < 0.5f &&
        std::abs(scale() - scaleGoal) < 0.002)
        Settle();
}

// The part of a selected card that sticks out of the hand can be touched, too.
bool CardHelper::contains(const QPointF &point) const
{
    return boundingRect().adjusted(0, -rise, 0, 0).contains(point);
}

void CardHelper::Select(bool select)
{
    isSelect = select;
    ScaleTo(select ? SelectedScale : 1);
}

// Selecting a card changes nothing yet, so it is possible at any moment: while the cards are dealt, and just
// after another one was tapped.
void CardHelper::mousePressEvent(QMouseEvent *event)
{
    Touchable::mousePressEvent(event);
    if (event->isAccepted() && !Pressed() && !isSelect && choice.value().isEmpty())
        Guarded(this, [&] { Tapped({}); });
}

void CardHelper::Tapped(const TouchEvent &)
{
    if (HokmGameManger::Instance->hokmUIHelper->locked)
        return;
    if (!choice.value().isEmpty())
        ChoiceHokm();
    else
        ChooseCard();
}

// The first tap selects a card, the second plays it or gives it away. A card can be selected while it isn't
// the player's turn.
void CardHelper::ChooseCard()
{
    const auto game = HokmGameManger::Instance;
    const bool givesAway = game->needRemoveCards > 0;
    if (isDragging || !(game->gameOn || givesAway) || ShowsBack())
        return;
    const Ref<Player> seat = FindAncestor<Player>();
    if (!seat || seat->index != 0)
        return;
    const bool plays = isSelect && (givesAway || game->activePlayer == 0);
    game->hokmUIHelper->UnselectHand();
    if (plays)
        PlayCard(true);
    else
        Select(true);
}

void CardHelper::PlayCard(bool isDoubleClick)
{
    doubleClickMode = isDoubleClick;
    HokmGameManger::Instance->leader->PlayCard(this);
}

void CardHelper::ChoiceHokm()
{
    if (const auto kind = EnumFrom<KhalType>(choice.value()))
        HokmGameManger::Instance->ChooseHokm(*kind);
}

bool CardHelper::DragBegan(const TouchEvent &)
{
    const auto game = HokmGameManger::Instance;
    const Ref<Player> seat = FindAncestor<Player>();
    if (game->hokmUIHelper->locked || !choice.value().isEmpty() || !game->gameOn || dimmed || ShowsBack() ||
        game->activePlayer != 0 || !game->seats[0].isMyTurn || !seat || seat->index != 0)
        return false;
    game->hokmUIHelper->UnselectHand();
    Select(true);
    isDragging = true;
    placeBeforeDrag = SiblingIndex();
    MoveToLast();
    setScale(SelectedScale);
    SetAngle(-ParentAngle());
    return true;
}

void CardHelper::Dragged(const TouchEvent &event)
{
    if (isDragging)
        SetScenePosition(event.scene);
}

void CardHelper::DragEnded(const TouchEvent &event)
{
    if (!isDragging)
        return;
    const SceneObject &stage = Scenes::Stage();
    if (event.scene.length() >= PlayZone * std::min(stage.width(), stage.height()))
        return ResetDrag();
    isDragging = false;
    moving = true;
    const Ref<CardHelper> self = this;
    PlayCard(false);
    if (self && !freeze && FindAncestor<Player>() && HokmGameManger::Instance->activePlayer == 0)
        ResetDrag(); // the card was refused
    HokmGameManger::Instance->hokmUIHelper->UnselectHand();
}

void CardHelper::ResetDrag()
{
    isDragging = false;
    SetSiblingIndex(placeBeforeDrag);
    Select(false);
    moving = true;
}

#include "moc_CardHelper.cpp"
