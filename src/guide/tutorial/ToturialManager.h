#pragma once

#include "core/records/MapType.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Caption;
struct TutorialPage;

// Guides a new player to his first game, and shows the rules on request.
class ToturialManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, steps) // in the main menu; the cities; the table; lucky cards; the player's name
    SCENE_REF(SceneObject, popupTutorial)
    SCENE_REF(Caption, question)
    SCENE_REF(SceneObject, tutorialStep) // the rules
    SCENE_REF(Caption, pageTitle)
    SCENE_REF(Caption, pageText)
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(int, page, 0)
    SCENE_VALUE(int, pageCount, 0)

public:
    static inline Ref<ToturialManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    // Offers the rules before the first game of this type, then calls `onDone`.
    void ShowTutorial(MapType mapType, Action onDone);
    Q_INVOKABLE void OnSubmit(bool buttonClick);
    Q_INVOKABLE void StartHokmTutorial();
    Q_INVOKABLE void StartDuelTutorial();
    Q_INVOKABLE void NextTutorial();
    Q_INVOKABLE void PreviceTutorial() { TurnPage(-1); }
    Q_INVOKABLE void TurnPage(int way); // stops at the first and the last page
    Q_INVOKABLE void EndTutorial();

    Q_INVOKABLE void NextStep(int stepNum);
    Q_INVOKABLE bool LuckyToturial(); // explains lucky cards; returns false if it already has
    void SetNameToturial();           // after his first game, asks the player to choose a name
    Q_INVOKABLE void ChooseName();

signals:
    void NameAsked();

protected:
    void Created() override;
    void Started() override;
    void Update(float seconds) override;

private:
    bool IsGuiding() const; // towards the first game, or in it
    void Start(const std::vector<TutorialPage> &newPages, Action onEnd);
    void ShowPage(int index);

    const std::vector<TutorialPage> *pages = nullptr;
    MapType asked = MapType::None;
    Action onAnswer;
    Action onEnd;
    bool asksForName = false;
};
