#include "ToturialManager.h"

#include "TableGuide.h"
#include "TutorialTexts.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/EventUtil.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "look/Popup.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/IOSFeatureManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "server/api/Social.h"
#include "stage/LazyScreen.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const QString FirstGameSeen = u"end_firstgame"_s;

bool WantsName()
{
    return Preferences::Int(FirstGameSeen) == 1 && Preferences::Int(u"toturialname"_s) == 0 &&
           Social::HasAccount();
}

}

void ToturialManager::Created()
{
    instance = this;
}

void ToturialManager::Started()
{
    On(OwnPlayer::instance, &OwnPlayer::ResultClosed, [this] { SetNameToturial(); });
    const bool isDone = Preferences::Int(u"toturial"_s) != 0;
    const bool isNew = !isDone && !TableGuide::HasBegun() && OwnPlayer::instance->Level == 1;
    for (const auto &step : steps)
        step->SetActive(isNew && step == steps.front());
    if (!isDone && TableGuide::HasBegun())
        steps.at(2)->SetActive(true);
    asksForName = WantsName();
}

// Hides the pointers that a player has already followed.
void ToturialManager::Update(float)
{
    const auto ui = PlayerPanels::instance;
    if (steps.at(0)->ActiveSelf() && (ui->gameMode->ActiveSelf() || ui->table->ActiveSelf()))
        NextStep(0);
    if (steps.at(1)->ActiveSelf() && ui->table->ActiveSelf())
        NextStep(1);
    if (asksForName)
        steps.at(4)->SetActive(ui->mainMenu->ActiveInScene() && !Popup::IsOpen() &&
                               !ExpManager::instance->IsGiving() &&
                               ui->myName->Text().startsWith(u"Guest"_s));
}

bool ToturialManager::IsGuiding() const
{
    return std::any_of(steps.begin(), steps.begin() + 3, [](const auto &step) { return step->ActiveSelf(); });
}

void ToturialManager::NextStep(int stepNum)
{
    struct Step {
        int number, object, next;
        const char *event, *done;
    };
    static const Step all[] = { { 0, 0, 1, "Welcome_Tutorial", nullptr },
                                { 1, 1, 2, "Vaderud_Show_Tutorial", nullptr },
                                { 2, 2, -1, "DodaveShowCardPlay", "toturial" },
                                { 3, 4, -1, "Set_Name", "toturialname" },
                                { 4, 3, -1, "Lucky_Tutorial", "toturiallucky" } };
    const Step *step = EnumerableUtil::First(all, &Step::number, stepNum);
    if (!step)
        return;
    steps.at(step->object)->SetActive(false);
    if (step->next >= 0)
        steps.at(step->next)->SetActive(true);
    if (step->done)
        Preferences::SetInt(QLatin1StringView(step->done), 1);
    EventUtil::SendEvent(QLatin1StringView(step->event));
}

bool ToturialManager::LuckyToturial()
{
    const bool isNew = Preferences::Int(u"toturiallucky"_s) == 0;
    if (isNew)
        steps.at(3)->SetActive(true);
    return isNew;
}

void ToturialManager::SetNameToturial()
{
    Preferences::SetInt(FirstGameSeen, 1);
    asksForName = WantsName();
}

void ToturialManager::ChooseName()
{
    asksForName = false;
    NextStep(3);
    emit NameAsked();
}

void ToturialManager::ShowTutorial(MapType mapType, Action onDone)
{
    const bool duel = mapType == MapType::Duel;
    const QString offered = duel ? u"duel_tutorial"_s : u"hokm_tutorial"_s;
    const bool offers = !IOSFeatureManager::isMapTutorialDisableForIOS && Preferences::Int(offered) < 1 &&
                        (duel || (mapType == MapType::Zize && OwnPlayer::instance->Level < 11));
    if (!offers) {
        onDone();
        return;
    }
    Preferences::SetInt(offered, 1);
    asked = mapType;
    onAnswer = std::move(onDone);
    PlayerPanels::instance->OpenPopup(popupTutorial);
    question->SetWords(duel ? Words{ u"Do you know the rules of a duel?"_s, u"قوانین بازی دوئل را بلدی؟"_s }
                            : Words{ u"Do you know the rules of Zize?"_s, u"قوانین بازی حکم را بلدی؟"_s });
}

// `buttonClick` is true if he wants to see the rules.
void ToturialManager::OnSubmit(bool buttonClick)
{
    const Action goOn = std::exchange(onAnswer, nullptr);
    PlayerPanels::instance->ClosePopup(popupTutorial);
    const TutorialTexts &texts = TutorialTexts::All();
    if (buttonClick)
        return Start(asked == MapType::Duel ? texts.duel : texts.hokm, goOn);
    if (IsGuiding())
        TableGuide::SkipRules(asked);
    if (goOn)
        goOn();
}

void ToturialManager::StartHokmTutorial()
{
    Start(TutorialTexts::All().hokm, nullptr);
}

void ToturialManager::StartDuelTutorial()
{
    Start(TutorialTexts::All().duel, nullptr);
}

void ToturialManager::Start(const std::vector<TutorialPage> &newPages, Action newOnEnd)
{
    pages = &newPages;
    onEnd = std::move(newOnEnd);
    pageCount = int(pages->size());
    tutorialStep->SetActive(true);
    ShowPage(0);
}

void ToturialManager::ShowPage(int index)
{
    const TutorialPage &shown = pages->at(index);
    page = index;
    pageTitle->SetWords(shown.title);
    pageText->SetWords(shown.text);
    picture = shown.picture;
}

void ToturialManager::NextTutorial()
{
    if (page + 1 < pageCount)
        ShowPage(page + 1);
    else
        EndTutorial();
}

void ToturialManager::TurnPage(int way)
{
    ShowPage(std::clamp(page + way, 0, pageCount - 1));
}

void ToturialManager::EndTutorial()
{
    tutorialStep->SetActive(false);
    if (const Action goOn = std::exchange(onEnd, nullptr))
        goOn();
}

#include "moc_ToturialManager.cpp"
