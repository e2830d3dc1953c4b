#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Picture;

// Leads a player on who knows the game: to his profile, to the clans, and once to a subscription.
class TutorialHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, steps) // popups: about the profile; about the clans
    SCENE_REF(Picture, introduceProfileAvatarImg)

public:
    static inline Ref<TutorialHelper> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    enum Step { Profile, Clans };
    static constexpr int ClanLevel = 20; // from which there are clans

    void Init();
    void CheckTutorialsStepIsPass();
    void CheckLevel(int level);
    void GoToStep(Step step);
    void DisableSteps();

    // Before a game that asks for a subscription: offers one, once. `onDone` starts the game.
    void ShowVipInfo(bool hasVip, Action onDone);
    void IntroduceProfileAfter(Ref<SceneObject> dailyRewardPanel); // once
    // Waits until the day's gift has been closed, and what came out of it.
    Task IEShowIntroduceProfileStep(Ref<SceneObject> dailyRewardPanel);

    Q_INVOKABLE void OnClickOKIntroduceProfileStep();
    Q_INVOKABLE void OnClickOKIntroduceClanStep();

signals:
    void Introduces(); // something new, so that nothing else is shown

protected:
    void Created() override { Instance = this; }

private:
    Task IntroduceClans();
    Task OfferVip();
};
