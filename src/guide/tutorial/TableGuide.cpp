#include "TableGuide.h"

#include "ToturialManager.h"
#include "TutorialTexts.h"
#include "look/Caption.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "platform/ui/Clips.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const QString Seen = u"toturial_seen"_s;

constexpr float FirstLook = 1.2f; // seconds before the player starts to read
constexpr float LettersASecond = 16;

const QString PlayingCards = u"lead"_s; // how a card is played

// These count as learnt once the player has done them.
bool IsLearntByDoing(const QString &topic)
{
    return topic == u"trump"_s || topic == PlayingCards;
}

bool IsAboutTeams(const QString &topic)
{
    return topic == u"meet"_s || topic == u"won"_s;
}

// Whether a player who can't follow suit beats the cards on the table with any trump, and his partner doesn't
// win already.
bool ShouldTrump(const HokmTable &table)
{
    const auto isTrump = [&](const PlayingCard &card) { return table.IsTrump(card); };
    return table.tableHokmCards.empty() && table.TeamWinner() != u"A"_s &&
           std::ranges::any_of(table.seats[0].cards, isTrump);
}

}

void TableGuide::Created()
{
    instance = this;
    seen = Preferences::Text(Seen).split(u' ', Qt::SkipEmptyParts);
    bubble->AddClick([this] {
        Remember(told);
        bubble->SetActive(false);
    });
}

bool TableGuide::HasBegun()
{
    return !Preferences::Text(Seen).isEmpty();
}

bool TableGuide::LetsGoOn()
{
    return !instance || !instance->bubble->ActiveInScene() || instance->seen.contains(instance->told);
}

void TableGuide::SkipRules(MapType known)
{
    for (const auto &[topic, text] : TutorialTexts::All().table) {
        if (topic != PlayingCards && !(known == MapType::Duel && IsAboutTeams(topic)))
            instance->Remember(topic);
    }
}

QString TableGuide::Topic() const
{
    const auto game = HokmGameManger::Instance;
    if (game->hokmUIHelper->introduction && game->hokmUIHelper->introduction->ActiveSelf())
        return u"meet"_s;
    if (game->leader && game->leader->DrawsHakem())
        return u"draw"_s;
    if (game->hokmUIHelper->hokmChoicePanel->ActiveSelf())
        return u"trump"_s;
    if (!game->gameOn)
        return game->hakemNum != 0 && !game->isHokmed ? u"deal"_s : QString();
    const bool trickIsComplete = !game->tableCards.empty() && game->turnNum == 0;
    if (trickIsComplete)
        return game->TeamWinner() == u"A"_s ? u"won"_s : u"lost"_s;
    if (!game->seats[0].isMyTurn)
        return {};
    const QString rule = game->breakHokm ? u"free"_s : u"follow"_s;
    const bool stillLearnsToPlay = seen.contains(rule) && !seen.contains(PlayingCards);
    const bool isTrue = !game->breakHokm || ShouldTrump(*game);
    return game->tableCards.empty() || stillLearnsToPlay || !isTrue ? PlayingCards : rule;
}

void TableGuide::Update(float seconds)
{
    const auto ui = PlayerPanels::instance;
    const bool plays = ui->table->ActiveSelf() && !HokmGameManger::Instance->hokmUIHelper->watched &&
                       !ui->wonPanel->ActiveSelf() && !ui->lostPanel->ActiveSelf();
    const QString topic = plays ? Topic() : QString();
    if (topic != told) {
        if (plays && IsLearntByDoing(told))
            Remember(told);
        Tell(topic);
    }
    if (bubble->ActiveSelf() && !IsLearntByDoing(told) && (toRead.at(told) -= seconds) <= 0)
        Remember(told);
    if (!bubble->ActiveSelf() && seen.size() >= qsizetype(TutorialTexts::All().table.size()))
        ToturialManager::instance->NextStep(2);
}

void TableGuide::Tell(const QString &topic)
{
    told = topic;
    const auto &texts = TutorialTexts::All().table;
    const auto found = texts.find(topic);
    const bool isDuel = HokmGameManger::Instance->PlayersCount() == 2;
    const bool isNew = found != texts.end() && !seen.contains(topic) && !(isDuel && IsAboutTeams(topic));
    bubble->SetActive(isNew);
    if (!isNew)
        return;
    words->SetWords(found->second);
    toRead.try_emplace(topic, FirstLook + float(found->second.en.size()) / LettersASecond);
}

void TableGuide::Remember(const QString &topic)
{
    if (seen.contains(topic))
        return;
    seen.append(topic);
    Preferences::SetText(Seen, seen.join(u' '));
}

#include "moc_TableGuide.cpp"
