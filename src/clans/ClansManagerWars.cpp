#include "ClansManager.h"

#include "ClanSeason.h"
#include "ClanWar.h"
#include "voice/ClanVoice.h"

#include "look/Phrase.h"
#include "online/ClanPlay.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/PrivateDuelHelper.h"
#include "server/api/Ask.h"
#include "stage/BackStack.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

const Words SeasonIsOver{ u"The season is over"_s, u"فصل تمام شده است"_s };

}

// --- before a war

void ClansManager::JoinOnlinePlay()
{
    ClanPlay::Own = [] {
        const auto &clan = instance->OwnClan();
        return ClanPlay::Clan{ .isKnown = !instance->clansData.clans_data.empty(),
                               .id = clan.clan_id,
                               .members = int(clan.members_data.size()) };
    };
    ClanPlay::AskForWar = [](const auto &answer) { instance->AskForWar(answer); };
    ClanPlay::AskForPrivateDuel = [](const auto &answer) { instance->AskForPrivateDuel(answer); };
    ClanPlay::ShowResult = [](const auto &players, bool won, int tickets, int exp) {
        ClanWar::instance->Show(players, won, tickets, exp);
    };
    ClanPlay::LeaveVoice = [] { ClanVoice::instance->LeaveVoice(); };
}

// Checks what is known locally, and returns an empty text if the player can fight.
Words ClansManager::WhyNoWar() const
{
    const MemberData *player = OwnMember();
    if (!player)
        return { u"Your clan couldn't be loaded. Please visit it first."_s,
                 u"اطلاعات اکیپت نرسید، اول سری به آن بزن"_s };
    if (OwnClan().level < minimumDuelLevel)
        return { u"For wars, your clan needs level %1"_s.arg(minimumDuelLevel),
                 u"برای جنگ، اکیپت باید به سطح %1 برسد"_s.arg(minimumDuelLevel) };
    if (ClanSeason::instance->seasonStatus != ClanSeason::active)
        return SeasonIsOver;
    return player->is_dueller || player->is_creator
               ? Words()
               : Words{ u"Wars are only for your clan's fighters"_s, u"جنگ فقط برای جنگجوهای اکیپ است"_s };
}

void ClansManager::AskForWar(const std::function<void(const Words &)> &answer)
{
    HaveActiveSession(
        [this, answer](const ActiveSessionResponse &session) {
            if (const Words why = session.IsActive ? WhyNoWar() : SeasonIsOver; why != Words())
                return answer(why);
            CheckWarLimit([answer](bool isAllowed) {
                answer(isAllowed
                           ? Words()
                           : Words{ u"Your clan has no wars left today"_s,
                                    u"جنگ‌های امروز اکیپت تمام شده است"_s });
            });
        },
        [answer] {
            answer({ u"The season couldn't be loaded. Please try again."_s,
                     u"اطلاعات این فصل نرسید، دوباره امتحان کن"_s });
        });
}

// Not possible during a season.
void ClansManager::AskForPrivateDuel(const std::function<void(const Words &)> &answer)
{
    HaveActiveSession(
        [answer](const ActiveSessionResponse &session) {
            answer(session.IsActive ? Words{ u"Private duels aren't possible during a season"_s,
                                             u"دوئل خصوصی در طول فصل نمی‌شود"_s }
                                    : Words());
        },
        [answer] { answer(Phrase::WentWrong); });
}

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
        co_await Run(season->Fetch()); // a new season has started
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
        RefreshAfterChange(); // he may have been removed from the clan
}

void ClansManager::UpdateClanScore(int score, const QString &loserClanId, const QString &loserId)
{
    Social::ClanAction asked = Mine(u"win"_s);
    asked.score = score;
    asked.loser_clan_id = loserClanId;
    asked.loser_id = loserId;
    Do({ .asked = asked,
         .outcomes = { { u"data update"_s, { u"Your win has been recorded"_s, u"بردت ثبت شد"_s } } },
         .failure = { u"Your win couldn't be recorded. Please write to us."_s,
                      u"بردت ثبت نشد، به ما پیام بده"_s },
         .quiet = true });
}

void ClansManager::InClanWar()
{
    SavedSeat::Forget();
}

void ClansManager::OpenClanPrivateDuelPanel()
{
    InClanWar();
    const auto duels = PrivateDuelHelper::Instance;
    BackStack::Open(duels->page, [&] { duels->Open(); });
}
