#include "ClansManager.h"

#include "ClanSeason.h"

#include "online/play/lobby/PrivateDuelHelper.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "server/api/Ask.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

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
