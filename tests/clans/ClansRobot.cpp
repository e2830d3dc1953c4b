#include "RobotSkill.h"

#include "clans/ClanMemberObj.h"
#include "clans/ClanSeason.h"
#include "clans/ClanSeasonBank.h"
#include "clans/ClanShop.h"
#include "clans/ClanWar.h"
#include "clans/ClansManager.h"
#include "clans/WarReports.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "shell/main/GameManager.h"
#include "social/messages/MessageManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

QStringList See()
{
    const auto &clans = *ClansManager::instance;
    const auto &war = *ClanWar::instance;
    const auto &season = *ClanSeason::instance;
    QStringList members;
    for (const MemberData &each : clans.OwnClan().members_data)
        members += u"%1%2%3"_s.arg(each.client_id, QLatin1StringView(each.is_creator ? "!" : ""),
                                   QLatin1StringView(each.is_dueller ? "+" : ""));
    QStringList told{ u"clan %1: %2."_s.arg(clans.OwnClan().name, members.join(u' ')),
                      u"clan level %1"_s.arg(clans.OwnClan().level),
                      u"clan cups %1"_s.arg(clans.OwnClan().score),
                      u"season "_s + (season.seasonStatus == ClanSeason::active   ? u"active"_s
                                      : season.seasonStatus == ClanSeason::reward ? u"over"_s
                                                                                  : u"to come"_s),
                      u"report %1 %2 %3"_s.arg(int(WarReports::instance->warsWon))
                          .arg(int(WarReports::instance->warsLost))
                          .arg(int(WarReports::instance->warsCups)) };
    if (season.hasPrize)
        told += u"treasure"_s;
    for (const auto &letter : MessageManager::Instance->messages)
        told += u"letter "_s + letter.type;
    if (war.panel->ActiveSelf() && war.counted)
        told += u"war %1:%2 cups %3 place %4"_s.arg(int(war.points))
                    .arg(int(war.theirPoints))
                    .arg(int(war.cups))
                    .arg(int(war.place));
    return told;
}

bool Act(const QString &what, const QString &with)
{
    const auto &clans = ClansManager::instance;
    if (what == u"grow") {
        GameManager::instance->Level = with.toInt();
        GameManager::instance->IncreaseTicketSilence(5000, u"grown"_s);
        GameManager::instance->SaveOnline();
    } else if (what == u"clans") {
        ClanSeason::instance->GetClanSeasons();
        clans->GetClans(true, true);
    } else if (what == u"founding") {
        clans->CreateClanPanel();
    } else if (what == u"found") {
        Panels::instance->ClosePopup(clans->clansRulePanel); // he has read the rules
        clans->inputField->SetText(with);
        clans->CreateClan();
    } else if (what == u"join") {
        const auto found = std::ranges::find(clans->clansData.clans_data, with, &Clan::name);
        clans->SelectClan(*found, false, false);
        clans->SendJoinRequest();
        clans->SubmitClanRule();
    } else if (what == u"open") { // the newest letter of a kind
        const auto &letters = MessageManager::Instance;
        const auto letter = std::ranges::find(letters->messages, with, &MessageManager::Message::type);
        letters->ShowMsgPanel();
        letters->ShowMsg(MessageManager::Message(*letter));
        letters->OnSelectButton();
    } else if (what == u"fighter" || what == u"report") {
        for (const auto &row : clans->membersGrid->FindAll<ClanMemberObj>()) {
            if (row->data.client_id == with)
                row->ShowMenu();
        }
        what == u"report" ? WarReports::instance->ShowSeasonReport() : clans->EnableDuelPermision();
    } else if (what == u"giving") {
        ClanShop::instance->DonatePanel();
    } else if (what == u"treasure") {
        ClanSeason::instance->OpenBanner();
    } else if (what == u"share") {
        ClanSeasonBank::instance->SumbitAllRewards();
    } else if (what == u"leave") {
        clans->LeaveClan();
    } else if (what == u"skip" && ClanWar::instance->panel->ActiveSelf()) {
        ClanWar::instance->GoOn();
    } else {
        return false;
    }
    return true;
}

const RobotSkill clans(Act, See);

}
