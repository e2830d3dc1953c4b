#include "UIManager.h"

#include "core/config/Authored.h"
#include "look/Label.h"
#include "platform/records/Record.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "platform/ui/Picture.h"
#include "player/GameManager.h"
#include "shop/MarketManager.h"
#include "stage/Later.h"
#include "stage/StartStep.h"
#include "table/BasePlayer.h"

using namespace Qt::StringLiterals;

namespace {

const StartStep start(StartAt::Menu, [] { UIManager::instance->Init(); });

}

void UIManager::Created()
{
    Panels::Created();
    instance = this;
    Guarded("Reading the personas", [this] { ReadPersonas(); });
}

void UIManager::ReadPersonas()
{
    for (const auto &each : FromJson<std::vector<std::map<QString, QString>>>(Authored(u"personas"_s))) {
        aiPlayers.push_back({ each.at(u"name"_s), each.at(u"name_fa"_s), Sprite(each.at(u"avatar"_s)),
                              Sprite(each.at(u"border"_s)) });
    }
}

void UIManager::Init()
{
    MarketManager::instance->SetMarketObj();
    SetCoin();
    SetTicket();
    SetLevel();
    SetLucky();
    OpenPanel(mainMenu);
    CkeckMaxResources();
    SetTicketDonate();
}

void UIManager::HomeOpens()
{
    GameManager::instance->SetMapBackground(Mainbackground, bgcolor);
    SetTicketBlock();
    basePlayer->playerId = Preferences::Text(u"client_id"_s); // the server may have been away at the start
}

void UIManager::CheckNameValidation(const QString &value)
{
    if (value.isEmpty() || (value.back() >= u' ' && value.back() <= u'\u00FF'))
        return;
    OpenErrorPanel(
        { u"You Can Just Use English Characters"_s, u"تنها از حروف انگلیسی میتوانید استفاده کنید"_s });
}

#include "moc_UIManager.cpp"
