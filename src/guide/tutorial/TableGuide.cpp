#include "TableGuide.h"

#include "ToturialManager.h"
#include "TutorialTexts.h"
#include "look/Say.h"
#include "offline/OfflineHokmHelper.h"
#include "platform/ui/Clips.h"
#include "player/UIManager.h"
#include "stage/Later.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

using namespace Qt::StringLiterals;

// Nothing where the last words still hold.
QString TableGuide::Topic() const
{
    const auto game = HokmGameManger::Instance;
    if (game->hokmUIHelper->introduction && game->hokmUIHelper->introduction->ActiveSelf())
        return u"meet"_s;
    if (OfflineHokmHelper::Instance->C_ChoiceHakem)
        return u"draw"_s;
    if (game->hokmUIHelper->hokmChoicePanel->ActiveSelf())
        return u"trump"_s;
    if (!game->gameOn)
        return u"deal"_s;
    const bool trickIsComplete = !game->tableCards.empty() && game->turnNum == 0;
    if (trickIsComplete)
        return game->TeamWinner() == u"A"_s ? u"won"_s : u"lost"_s;
    if (!game->seats[0].isMyTurn)
        return {};
    return game->tableCards.empty() ? u"lead"_s : game->breakHokm ? u"free"_s : u"follow"_s;
}

void TableGuide::Update(float)
{
    const auto ui = UIManager::instance;
    if (!ui->table->ActiveSelf() || ui->lostPanel->ActiveSelf()) { // left, or lost without a trick
        bubble->SetActive(false);
        told.clear();
        return;
    }
    if (told == u"won"_s) { // the last words stand until the next card is led
        if (HokmGameManger::Instance->turnNum > 0)
            ToturialManager::instance->NextStep(2);
        return;
    }
    const QString topic = Topic();
    if (topic.isEmpty() || topic == told)
        return;
    told = topic;
    const auto &texts = TutorialTexts::All().table;
    const auto found = texts.find(topic);
    bubble->SetActive(found != texts.end());
    if (found == texts.end())
        return;
    words->SetWords(found->second);
}

#include "moc_TableGuide.cpp"
