#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Button;
class Caption;
class ScrollView;

// The rules, which every player must accept before his first game, and again after they have changed.
class GameRulesManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, panel)
    SCENE_REF(SceneObject, check) // the check mark
    SCENE_REF(SceneObject, ckeckPanel)
    SCENE_REF(Caption, ruleTxt)
    SCENE_REF(ScrollView, scroller)
    SCENE_REF(Button, bottomScrollerBtn)

public:
    static inline Ref<GameRulesManager> instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    void ShowRules(Action onDone = nullptr);
    Q_INVOKABLE void Check();
    Q_INVOKABLE void AcceptRules();
    Q_INVOKABLE void ChangeLanguage();
    void MoveToTop();
    Q_INVOKABLE void MoveToBottom() { goToBottom = true; }
    Q_INVOKABLE void OpenRulesInUrl(); // in the browser

protected:
    void Created() override { instance = this; }
    void Update(float seconds) override;

private:
    static constexpr float speed = 5; // share of the remaining way per second

    void ReadRules();
    void Accepted();

    Action _onDone;
    bool goToBottom = false;
};
