#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Picture;

// Introduces the profile, the clans and the subscription to players who already know the game.
class TutorialHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(SceneObject, steps) // popups for the profile and the clans
    SCENE_REF(Picture, introduceProfileAvatarImg)

public:
    static inline Ref<TutorialHelper> Instance;
    using SceneObject::SceneObject;
    using Action = std::function<void()>;

    enum Step { Profile, Clans };
    static constexpr int ClanLevel = 20; // unlocks the clans

    void Init();
    void CheckTutorialsStepIsPass();
    void CheckLevel(int level);
    void GoToStep(Step step);
    void DisableSteps();

    // Offers a subscription once, before a game that needs one. `onDone` starts the game.
    void ShowVipInfo(bool hasVip, Action onDone);
    void IntroduceProfileAfter(Ref<SceneObject> dailyRewardPanel); // only once
    // Waits until the daily reward and its gift are closed.
    Task IEShowIntroduceProfileStep(Ref<SceneObject> dailyRewardPanel);

    Q_INVOKABLE void OnClickOKIntroduceProfileStep();
    Q_INVOKABLE void OnClickOKIntroduceClanStep();

signals:
    void Introduces(); // so that other features show nothing now

protected:
    void Created() override { Instance = this; }

private:
    Task IntroduceClans();
    Task OfferVip();
};
