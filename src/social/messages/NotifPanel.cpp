#include "NotifPanel.h"

#include "LetterText.h"
#include "look/Caption.h"
#include "look/Language.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

struct Kind {
    int sound;
    const char *logo;
};

// By NotifPanel::Type.
constexpr Kind Kinds[] = { { 0, "icons/cards" },
                           { 1, "treasures/gift_green" },
                           { 2, "icons/bell" },
                           { 3, "icons/friends" },
                           { 0, "tokens/cup" },
                           { 4, "treasures/gift_red" },
                           { 4, "treasures/gift_violet" },
                           { 4, "treasures/gift_violet" },
                           { 4, "treasures/gift_green" } };

}

void NotifPanel::Created()
{
    instance = this;
    SetParentObject(Panels::instance, KeepLocal);
    setZ(3);
    language = Language::Farsi().addNotifier([this] { Guarded(this, [this] { ShowWords(); }); });
}

void NotifPanel::ShowWords()
{
    faTitle->SetText(LetterText(title));
    faMsg->SetText(LetterText(msg));
}

void NotifPanel::IngameNotif(const QString &newTitle, const QString &newMsg, Type type, bool haveGift,
                             std::function<void(bool)> onDone)
{
    SetActive(false); // so that a late press isn't taken as the answer to the new one
    const Kind &kind = Kinds[type];
    title = newTitle;
    msg = newMsg;
    ShowWords();
    logo->SetSource(QLatin1StringView(kind.logo));
    const bool asks = type == Game, gives = type == Gift || (type >= Birthday && haveGift);
    yesBtn->SetActive(asks);
    noBtn->SetActive(asks);
    getBtn->SetActive(gives);
    okBtn->SetActive(!asks && !gives);
    onSubmit = std::move(onDone);
    SetActive(true);
    anim->PlayFromStart(u"NotifOpen"_s);
    AudioManager::instance->PlayAudioEffect(AudioManager::notif.at(kind.sound));
}

void NotifPanel::Close()
{
    anim->Play(u"NotifClose"_s);
}

void NotifPanel::OnSubmit(bool buttonClick)
{
    if (const auto action = std::exchange(onSubmit, nullptr))
        action(buttonClick);
}

#include "moc_NotifPanel.cpp"
