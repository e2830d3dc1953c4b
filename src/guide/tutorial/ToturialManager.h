#pragma once

#include "core/records/MapType.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Say;
struct TutorialPage;

// Shows a new player the way through his first game, and the rules of a game to everyone who asks for them.
class ToturialManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, steps) // at home; among the cities; at the table; about lucky cards; his name
    SCENE_REF(SceneObject, popupTutorial)
    SCENE_REF(Say, question)
    SCENE_REF(SceneObject, tutorialStep) // the pages of rules
    SCENE_REF(Say, pageTitle)
    SCENE_REF(Say, pageText)
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(int, page, 0)
    SCENE_VALUE(int, pageCount, 0)

public:
    static inline Ref<ToturialManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    // Offers the rules before the first game of a kind, then goes on.
    void ShowTutorial(MapType mapType, Action onDone);
    Q_INVOKABLE void OnSubmit(bool buttonClick);
    Q_INVOKABLE void StartHokmTutorial();
    Q_INVOKABLE void StartDuelTutorial();
    Q_INVOKABLE void NextTutorial();
    Q_INVOKABLE void PreviceTutorial() { TurnPage(-1); }
    Q_INVOKABLE void TurnPage(int way); // as far as there are any
    Q_INVOKABLE void EndTutorial();

    Q_INVOKABLE void NextStep(int stepNum);
    Q_INVOKABLE bool LuckyToturial(); // explains lucky cards, once; false when it has
    void SetNameToturial();           // the first result was seen: at home he is asked for a name of his own
    Q_INVOKABLE void ChooseName();

signals:
    void NameAsked();

protected:
    void Created() override;
    void Started() override;
    void Update(float seconds) override;

private:
    void Start(const std::vector<TutorialPage> &newPages, Action onEnd);
    void ShowPage(int index);

    const std::vector<TutorialPage> *pages = nullptr;
    MapType asked = MapType::None;
    Action onAnswer;
    Action onEnd;
    bool asksForName = false;
};
