#include "GameRulesManager.h"

#include "core/config/Authored.h"
#include "core/text/LanguageManager.h"
#include "core/util/EventUtil.h"
#include "look/Caption.h"
#include "platform/records/Record.h"
#include "platform/services/OpenUrl.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "platform/ui/ScrollView.h"
#include "player/OwnPlayer.h"
#include "server/settings/ServerAddress.h"
#include "shop/PayUtil.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

bool AcceptedBefore()
{
    return Preferences::Text(u"rules"_s) == u"accept"_s;
}

}

void GameRulesManager::ReadRules()
{
    const auto texts = FromJson<std::map<QString, std::vector<QString>>>(Authored(u"rules"_s));
    const auto text = [&](const QString &language) {
        const auto &paragraphs = texts.at(language);
        return QStringList(paragraphs.begin(), paragraphs.end()).join(u"\n\n"_s);
    };
    ruleTxt->en = text(u"en"_s);
    ruleTxt->fa = text(u"fa"_s);
}

// Foreign stores ask for the player's consent themselves.
void GameRulesManager::ShowRules(Action onDone)
{
    _onDone = std::move(onDone);
    if (PayUtil::IsForeignStore())
        return Accepted();
    panel->SetActive(true);
    ckeckPanel->SetActive(!AcceptedBefore());
    Guarded("Reading the rules", [this] { ReadRules(); });
    MoveToTop();
}

void GameRulesManager::MoveToTop()
{
    goToBottom = false;
    scroller->SetVerticalPosition(1);
}

void GameRulesManager::Update(float seconds)
{
    if (!panel->ActiveSelf())
        return;
    const float position = scroller->ScrollPosition().y();
    const bool more = scroller->content->height() > scroller->height();
    bottomScrollerBtn->SetActive(more && position > 0.1f);
    if (!goToBottom)
        return;
    scroller->SetVerticalPosition(position - position * std::min(1.0f, seconds * speed));
    goToBottom = scroller->ScrollPosition().y() > 0.001f && !scroller->IsDragged();
}

void GameRulesManager::Check()
{
    check->SetActive(!check->ActiveSelf());
    EventUtil::SendEvent(u"New_1_TogglePrivacy"_s);
}

void GameRulesManager::ChangeLanguage()
{
    LanguageManager::ChangeLanguage();
    MoveToTop();
}

void GameRulesManager::OpenRulesInUrl()
{
    OpenUrl::Open(
        ServerAddress(LanguageManager::Choose(u"/social/game_rule?lang=en"_s, u"/social/game_rule"_s)));
}

void GameRulesManager::AcceptRules()
{
    if (!AcceptedBefore() && !check->ActiveSelf()) {
        Panels::instance->OpenErrorPanel({ u"Please tick the box first"_s, u"اول تیک قوانین را بزن"_s });
        return;
    }
    EventUtil::SendEvent(u"New_2_AcceptRules"_s);
    Accepted();
}

void GameRulesManager::Accepted()
{
    EventUtil::SendEvent(u"Accepted_Rules"_s);
    Preferences::SetText(u"rules"_s, u"accept"_s);
    Preferences::SetInt(u"rule_ver"_s, OwnPlayer::instance->RulesVersion());
    panel->SetActive(false);
    if (const Action done = std::exchange(_onDone, nullptr))
        done();
}

#include "moc_GameRulesManager.cpp"
