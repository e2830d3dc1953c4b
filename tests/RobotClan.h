#pragma once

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

// What a robot does for its clan: see RobotLife.
class RobotClan {
public:
    static QStringList Seen()
    {
        const auto &clans = *ClansManager::instance;
        const auto &war = *ClanWar::instance;
        const auto &season = *ClanSeason::instance;
        QStringList members;
        for (const MemberData &each : clans.OwnClan().members_data)
            members +=
                QStringLiteral("%1%2%3").arg(each.client_id, QLatin1StringView(each.is_creator ? "!" : ""),
                                             QLatin1StringView(each.is_dueller ? "+" : ""));
        QStringList told{ QStringLiteral("clan %1: %2.").arg(clans.OwnClan().name, members.join(u' ')),
                          QStringLiteral("clan level %1").arg(clans.OwnClan().level),
                          QStringLiteral("clan cups %1").arg(clans.OwnClan().score),
                          QStringLiteral("season ") +
                              (season.seasonStatus == ClanSeason::active   ? QStringLiteral("active")
                               : season.seasonStatus == ClanSeason::reward ? QStringLiteral("over")
                                                                           : QStringLiteral("to come")),
                          QStringLiteral("report %1 %2 %3")
                              .arg(int(WarReports::instance->warsWon))
                              .arg(int(WarReports::instance->warsLost))
                              .arg(int(WarReports::instance->warsCups)) };
        if (season.hasPrize)
            told += QStringLiteral("treasure");
        for (const auto &letter : MessageManager::Instance->messages)
            told += QStringLiteral("letter ") + letter.type;
        if (war.panel->ActiveSelf() && war.counted)
            told += QStringLiteral("war %1:%2 cups %3 place %4")
                        .arg(int(war.points))
                        .arg(int(war.theirPoints))
                        .arg(int(war.cups))
                        .arg(int(war.place));
        return told;
    }

    static bool Do(const QString &what, const QString &with)
    {
        const auto &clans = ClansManager::instance;
        if (what == u"grow") {
            GameManager::instance->Level = with.toInt();
            GameManager::instance->IncreaseTicketSilence(5000, QStringLiteral("grown"));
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
        } else {
            return false;
        }
        return true;
    }
};
