#include "ClansManager.h"

#include "ClanMemberObj.h"
#include "ClanSeason.h"
#include "DuelHistory.h"

#include "look/FetchedList.h"
#include "online/play/lobby/PrivateDuelHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/Guarded.h"
#include "server/api/Ask.h"
#include "stage/Later.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

// --- before a war

void ClansManager::HaveActiveSession(std::function<void(const ActiveSessionResponse &)> onDone,
                                     Action onError)
{
    StartTask(AskSession(std::move(onDone), std::move(onError)));
}

Task ClansManager::AskSession(std::function<void(const ActiveSessionResponse &)> onDone, Action onError)
{
    const auto session = co_await Ask<ActiveSessionResponse>(Acting({ .action = u"session_status"_s }));
    const auto season = ClanSeason::instance;
    if (session && session->IsActive && season->seasonStatus != ClanSeason::active)
        co_await Run(season->Fetch()); // it is a newer one
    if (session)
        co_return onDone(*session);
    qInfo().noquote() << "HaveActiveSession, Err:" << session.why.data;
    if (onError)
        onError();
}

void ClansManager::CheckWarLimit(std::function<void(bool)> onDone)
{
    StartTask(AskLimit(u"check_limit"_s, u"ok"_s, std::move(onDone)));
}

void ClansManager::CheckAndDecreaseLimit(std::function<void(bool)> onDone)
{
    StartTask(AskLimit(u"war"_s, u"war"_s, std::move(onDone)));
}

Task ClansManager::AskLimit(QString action, QString word, std::function<void(bool)> onDone)
{
    std::optional<LoadingPage> loading(std::in_place);
    const auto reply = co_await Ask<QString>(Acting(Mine(action)));
    loading.reset();
    onDone(reply && *reply == word);
    if (reply.IsRefused())
        LookAgain(); // he was sent away
}

void ClansManager::UpdateClanScore(int score, const QString &loserClanId, const QString &loserId)
{
    Social::ClanAction asked = Mine(u"win"_s);
    asked.score = score;
    asked.loser_clan_id = loserClanId;
    asked.loser_id = loserId;
    Do({ .asked = asked,
         .outcomes = { { u"data update"_s,
                         { u"Win Score Submitted Successfully"_s, u"برد با موفقیت ثبت شد"_s } } },
         .failure = { u"Win Score Submit unSuccess"_s, u"مشکلی رخ داد لطفا با پشتیبانی مطرح کنید"_s },
         .quiet = true });
}

void ClansManager::InClanWar()
{
    OnlineHokmHelper::RejoinMapName = u"PrivateDuel"_s;
    OnlineUIHelper::ResetRejoinProperties();
}

void ClansManager::OpenClanPrivateDuelPanel()
{
    InClanWar();
    PrivateDuelHelper::Instance->Open();
}

// --- what a member has fought

void ClansManager::ShowDailyReport()
{
    StartTask(Report(u"daily_report"_s));
}

void ClansManager::ShowSeasonReport()
{
    StartTask(Report(u"season_report"_s));
}

Task ClansManager::Report(QString action)
{
    const Clan clan = selectedClan;
    const MemberData *found = clan.Member(selectedMember.client_id);
    if (!found)
        co_return;
    const size_t place = found - clan.members_data.data();
    Social::ClanAction asked = About(action, found->client_id);
    asked.clan_id = clan.clan_id;
    std::optional<LoadingPage> loading(std::in_place);
    const auto reply = co_await Ask<QString>(Acting(asked));
    loading.reset();
    const auto ui = Panels::instance;
    if (reply && *reply == u"no season found"_s)
        co_return ui->OpenErrorPanel({ u"There Is No Season Currently"_s, u"فصلی در جریان نیست"_s });
    std::optional<MemberReport> report;
    if (reply)
        Guarded("Reading a member's wars", [&] { report = FromDocument<MemberReport>(*reply); });
    if (!report)
        co_return ui->OpenErrorPanel({ u"clan %1 unSuccessful"_s.arg(QString(action).replace(u'_', u' ')),
                                       u"مشکلی رخ داد لطفا دوباره تلاش کنید"_s });
    if (adminPanel->ActiveSelf())
        ui->OpenPopup(adminPanel);
    ui->OpenPopup(reportPanel);
    reported->Init(clan.members_expose_data.at(place), clan.members_data.at(place));
    InitMemberReport(*report);
}

void ClansManager::InitMemberReport(const MemberReport &report)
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

#include "moc_DuelHistory.cpp"
