#include "WarReports.h"

#include "ClanMemberObj.h"
#include "ClansManager.h"

#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "platform/Guarded.h"
#include "server/api/Ask.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

void WarReports::ShowDailyReport()
{
    StartTask(Report(u"daily_report"_s));
}

void WarReports::ShowSeasonReport()
{
    StartTask(Report(u"season_report"_s));
}

Task WarReports::Report(QString action)
{
    const auto clans = ClansManager::instance;
    const Clan clan = clans->selectedClan;
    const MemberData *found = clan.Member(clans->selectedMember.client_id);
    if (!found)
        co_return;
    const size_t place = found - clan.members_data.data();
    Social::ClanAction asked = ClansManager::About(action, found->client_id);
    asked.clan_id = clan.clan_id;
    const LoadingPage loading;
    const auto reply = co_await Ask<QString>(Acting(asked));
    const auto ui = Panels::instance;
    if (reply && *reply == u"no season found"_s)
        co_return ui->OpenErrorPanel({ u"There is no season at the moment"_s, u"فصلی در جریان نیست"_s });
    std::optional<MemberReport> report;
    if (reply)
        Guarded("Reading a member's wars", [&] { report = FromDocument<MemberReport>(*reply); });
    if (!report)
        co_return ui->OpenErrorPanel(Phrase::WentWrong);
    ui->ClosePopup(clans->adminPanel);
    ui->OpenPopup(reportPanel);
    reported->Init(clan.members_expose_data.at(place), clan.members_data.at(place));
    InitMemberReport(*report);
}

void WarReports::InitMemberReport(const MemberReport &report)
{
    warsWon = report.win_count;
    warsLost = report.lose_count;
    warsCups = report.final_score;
    std::vector<std::pair<WarsPlayer, QString>> all;
    for (size_t i = 0; i < report.wars_players.size(); ++i)
        all.emplace_back(report.wars_players[i], i < report.results.size() ? report.results[i] : QString());
    wars->Show<DuelHistory>(all, [](DuelHistory &row, const auto &war) { row.Init(war.first, war.second); });
}

void DuelHistory::Init(const WarsPlayer &war, const QString &result)
{
    const auto clans = ClansManager::instance;
    player1Name = war.p1;
    player2Name = war.p2;
    player1Score = war.p1_score;
    player2Score = war.p2_score;
    if (const Clan *clan = clans->Find(war.p1_clan_id)) {
        player1ClanFlag = clan->flag_index;
        player1ClanBorder = clan->border_index;
    }
    if (const Clan *clan = clans->Find(war.p2_clan_id)) {
        player2ClanFlag = clan->flag_index;
        player2ClanBorder = clan->border_index;
    }
    const bool isFirst = war.p1_id == clans->selectedMember.client_id;
    outcome = war.p1_score == war.p2_score ? Tie : (war.p1_score > war.p2_score) == isFirst ? Won : Lost;
    mercy = result == u"Mercy"_s;
    booster = result == u"Booster"_s;
}

#include "moc_WarReports.cpp"
