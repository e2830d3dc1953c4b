#include "TournamentManager.h"

#include "TournamentBoosterManager.h"
#include "TournamentBoosterUIHelper.h"
#include "TournamentUIHelper.h"
#include "core/store/StoredDate.h"
#include "core/store/StoredRecord.h"
#include "core/util/LeaderboardUtil.h"
#include "core/util/NumberExtensionsUtil.h"
#include "platform/Clock.h"
#include "platform/records/AnyJson.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/PlayerPanels.h"
#include "player/SentPresents.h"
#include "player/TimeManager.h"
#include "server/api/Ask.h"
#include "server/api/EventOperations.h"
#include "server/api/ShopOperations.h"
#include "server/api/Social.h"
#include "shop/GiftKind.h"
#include "shop/ShopManager.h"
#include "shop/packs/TournamentBadgeHelper.h"
#include "stage/LazyScreen.h"
#include "stage/StartStep.h"

#include <cmath>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

const QString Timer = u"Tournament"_s, Early = u"early_tournament_deeds"_s;

const StartStep start(StartAt::Tournament, [] {
    OwnPlayer::TournamentRuns = TournamentManager::isTournamentRunning;
    TournamentBadgeHelper::Icon = [] {
        return TournamentUIHelper::instance->tournamentBadgeIcon->GetSprite();
    };
    SentPresents::Arrived = [](const SentPresents::Present &present) {
        if (present.type != DonationType::None && present.from != DonateGiftCardType::SouvenirCity)
            TournamentManager::instance->CountDonation(present.type, present.amount, u"Donate"_s);
    };
    TournamentManager::instance->Init();
});

bool GivePoints(int points, const GrantSource &source)
{
    TournamentManager::instance->SetScoreWithoutPercent(points, source.points, true);
    return true;
}

const GiftKind gift(GiftItem::tournament_point, GiftKind::Number(0, GivePoints));

// A claim has the points, and the end of their tournament in milliseconds since 1970.
const PendingClaims Owed("owed_tournament_points", [](const QStringList &claim, const QString &key,
                                                      const Post::Callback &onDone,
                                                      const Post::Callback &onError) {
    if (TimeManager::SecondsUntil(claim.at(1).toLongLong() / 1000) <= 0)
        return onError({ .data = u"the tournament is over"_s, .response_type = u"410"_s });
    Social::LeaderboardSubmitScore(TournamentManager::Board, claim.at(0).toInt(), onDone, onError, {}, key);
});

int PartOf(int score, double percent)
{
    return int(std::nearbyint(percent / 100 * score));
}

struct Text {
    const char *key;
    SceneValue<QString> TournamentManager::*field;
};

constexpr Text Texts[] = {
    { "start_image_fa", &TournamentManager::startFaImageUrl },
    { "start_image_en", &TournamentManager::startEnImageUrl },
    { "main_panel_img_url_fa", &TournamentManager::mainPanelFaImageUrl },
    { "main_panel_img_url_en", &TournamentManager::mainPanelEnImageUrl },
    { "rules_fa", &TournamentManager::rulesTextFa },
    { "rules_en", &TournamentManager::rulesTextEn },
    { "end_image_fa", &TournamentManager::endFaImageUrl },
    { "end_image_en", &TournamentManager::endEnImageUrl },
    { "badge_icon_url", &TournamentManager::badgeIconUrl },
    { "end_button_text_fa", &TournamentManager::endButtonTextFa },
    { "end_button_text_en", &TournamentManager::endButtonTextEn },
    { "end_button_link", &TournamentManager::endButtonLink },
};

struct Percent {
    const char *key;
    double TournamentManager::*field;
};

constexpr Percent Percents[] = {
    { "reward_ingame_donate_ticket_percent", &TournamentManager::inGameDonateTicketPercent },
    { "reward_ingame_donate_coin_percent", &TournamentManager::inGameDonateCoinPercent },
    { "reward_lose_game_percent", &TournamentManager::inGameLosePercent },
};

}

const QString TournamentManager::Board = u"tournament"_s;

std::optional<TournamentState> TournamentManager::StateAt(const QDateTime &now, const QDateTime &start,
                                                          const QDateTime &end)
{
    if (!now.isValid() || !start.isValid() || !end.isValid() || now == start || now == end)
        return std::nullopt;
    return now < start ? TournamentState::PreStart
           : now < end ? TournamentState::Running
                       : TournamentState::End;
}

void TournamentManager::Init()
{
    if (!Social::HasAccount())
        return;
    Owed.AskAgain([] {});
    StartTask(GetTournamentActivationData());
}

Task TournamentManager::GetTournamentActivationData()
{
    const auto told = std::make_shared<Reply<QString>>();
    co_await Run(AskUntilAnswered([this](auto done, auto failed) { GetTournamentData(done, failed); }, told));
    if (!*told) {
        qInfo().noquote() << "GetTournamentActivationData Err :" << told->why.data;
        isTournamentActive = false;
        SetState(TournamentState::NoTournament);
    }
    StartTask(CountEarly());
    if (isTournamentActive) {
        GenerateBoard(**told);
        tournamentUIHelper->ShowPrizes(tournamentBoard);
    }
}

void TournamentManager::GetTournamentData(const Post::Callback &onDone, const Post::Callback &onError)
{
    StartTask(Fetch(onDone, onError));
}

Task TournamentManager::Fetch(Post::Callback onDone, Post::Callback onError)
{
    const auto told =
        co_await Ask<QString>([](auto done, auto failed) { Social::Leaderboard(Board, done, failed, 60s); });
    if (!told)
        co_return onError(told.why);
    QDateTime begin, end;
    bool isRead = false;
    Guarded("The tournament", [&] {
        const auto data = AnyJson(*told);
        GetLeaderBoardMetaData(data);
        begin = StoredDate::FromText(TextOf(data, "started_at"));
        end = StoredDate::FromText(TextOf(data, "ended_at"));
        isRead = true;
    });
    if (!isRead) // a retry wouldn't help
        co_return onError({ .response_type = u"422"_s });
    if (!isTournamentActive) {
        SetState(TournamentState::NoTournament);
        co_return onDone({ .data = *told });
    }
    const auto clock = co_await Ask<QString>(Social::GetServerTime);
    if (!clock)
        co_return onError(clock.why);
    const QDateTime now = StoredDate::FromText(*clock);
    if (const auto state = StateAt(now, begin, end)) {
        SetState(*state);
        const bool waits = *state == TournamentState::PreStart;
        CountDown(int(waits ? now.secsTo(begin) + 1 : now.secsTo(end)));
    }
    if (isTournamentRunning())
        TournamentBoosterManager::instance->CheckTournamentBoosterState();
    onDone({ .data = *told });
}

// Keeps the old value if one is missing.
void TournamentManager::GetLeaderBoardMetaData(const nlohmann::json &data)
{
    LeaderboardUtil::MetaData values;
    for (const auto &each : data.at("meta_data"))
        values.push_back({ TextOf(each, "key"), TextOf(each, "value") });
    if (const auto active = LeaderboardUtil::TryGetMetaItemIntValue(values, u"active"_s))
        isTournamentActive = *active == 1;
    for (const auto &[key, field] : Texts) {
        if (const auto text = LeaderboardUtil::TryGetMetaDataItemValue(values, QString::fromLatin1(key)))
            this->*field = *text;
    }
    for (const auto &[key, field] : Percents) {
        if (const auto number = LeaderboardUtil::TryGetMetaItemDoubleValue(values, QString::fromLatin1(key)))
            this->*field = *number;
    }
}

void TournamentManager::SetState(TournamentState state)
{
    const bool before = isTournamentRunning();
    tournamentState = state;
    if (before == isTournamentRunning())
        return;
    emit tournamentUIHelper->SetupTournamentIconsInOtherLocations(!before);
    tournamentUIHelper->LeaveBehind();
    emit ShopManager::instance->TournamentChanged();
}

// Counts down to the end, or to the start, so that the player needn't restart the game to take part.
void TournamentManager::CountDown(int seconds)
{
    changesAt = Clock::Deadline(seconds);
    TimeManager::instance->RemoveTimer(Timer, false, false);
    if (seconds > 0)
        TimeManager::instance->AddTimer({ .timerName = Timer, .timerDuration = seconds, .onComplete = [this] {
                                             if (isTournamentRunning())
                                                 TournamentFinished();
                                             else
                                                 StartTask(GetTournamentActivationData());
                                         } });
}

int TournamentManager::SecondsLeft() const
{
    return Clock::SecondsUntil(changesAt);
}

void TournamentManager::TournamentFinished()
{
    SetState(TournamentState::End);
    TournamentBoosterManager::instance->tournamentBoosterUIHelper->CloseAndDisableBoosterPanel();
    TournamentUIHelper::instance->Tell({ u"The tournament is over!"_s, u"تورنومنت تمام شد!"_s });
}

void TournamentManager::GenerateBoard(const QString &reply)
{
    tournamentBoard = board::Parse(reply, 0);
}

void TournamentManager::SetScoreWithPercent(int score, double percent, const QString &resourceName,
                                            bool show3dObjects)
{
    SetScoreWithoutPercent(PartOf(score, percent), resourceName, show3dObjects);
}

void TournamentManager::SetScoreWithoutPercent(int score, const QString &resourceName, bool show3dObjects)
{
    Count({ .score = score, .name = resourceName, .show3dObjects = show3dObjects });
}

void TournamentManager::CountDonation(DonationType type, int amount, const QString &where)
{
    Count({ .score = amount,
            .given = type,
            .name = where + (type == DonationType::Coin ? u"_DonateCoin"_s : u"_DonateTicket"_s) });
}

void TournamentManager::Deed::Fields(FieldList &list)
{
    list("score", score)("given", given)("name", name)("show_3d_objects", show3dObjects);
}

// Points can arrive before the tournament is known, for example from gifts. They are stored until then.
void TournamentManager::Count(const Deed &deed)
{
    if (!isTold) {
        auto early = StoredRecord<std::vector<Deed>>(Early);
        early.push_back(deed);
        Preferences::SetText(Early, ToDocument(early));
        return;
    }
    const double percent = deed.given == DonationType::None   ? 100
                           : deed.given == DonationType::Coin ? inGameDonateCoinPercent
                                                              : inGameDonateTicketPercent;
    const int score = PartOf(deed.score, percent);
    const float booster = TournamentBoosterManager::GetBoosterMultiplier();
    const int points = booster > 0 ? int(booster * float(score)) : score;
    if (isTournamentRunning() && points >= 1)
        StartTask(Submit(points, deed.name, deed.show3dObjects));
}

Task TournamentManager::CountEarly()
{
    co_await Until([] { return !TournamentBoosterManager::instance->IsAsking(); });
    isTold = true;
    for (const Deed &deed : StoredRecord<std::vector<Deed>>(Early))
        Count(deed);
    Preferences::Remove(Early);
}

Task TournamentManager::Submit(int points, QString resourceName, bool show3dObjects)
{
    const qint64 end = TimeManager::ServerTime().addSecs(SecondsLeft()).toMSecsSinceEpoch();
    const QStringList claim{ QString::number(points), QString::number(end) };
    const auto kept =
        co_await Ask<QString>([=](const auto &done, const auto &failed) { Owed.Add(claim, done, failed); });
    if (!kept)
        co_return;
    Social::AddClientResource(u"Tournament_Point_%1_%2"_s.arg(points).arg(resourceName), u"invalid"_s);
    const auto ui = PlayerPanels::instance; // points from a game are shown after its result
    co_await Until([ui] { return !ui->wonPanel->ActiveSelf() && !ui->lostPanel->ActiveSelf(); });
    if (show3dObjects)
        ShowObject3ds();
    co_await Seconds(1);
    const QString told = NumberExtensionsUtil::Grouped(points);
    TournamentUIHelper::instance->Tell(
        { u"%1 tournament points received"_s.arg(told), u"%1 امتیاز تورنومنت گرفتی"_s.arg(told) });
}

void TournamentManager::ShowObject3ds()
{
    const auto ui = PlayerPanels::instance;
    ui->StartTask(ui->Obj3D(tournamentBadgeObj, tournamentLocation, 5, nullptr));
}

#include "moc_TournamentManager.cpp"
