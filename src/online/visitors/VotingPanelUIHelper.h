#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Clips;
class Later;

// A yes or a no within some seconds, and what has come of it.
class VotingPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panelObj)
    SCENE_REF(Clips, panelAnimator) // "Like", "DisLike", "Result"; its panel hands it over
    SCENE_VALUE(QString, timerTxt, "")
    SCENE_VALUE(bool, accepted, false) // the result

public:
    static inline Ref<VotingPanelUIHelper> Instance;
    using SceneObject::SceneObject;

    void OpenPanel(int seconds); // the countdown neither votes nor closes
    Q_INVOKABLE void OnClickLike() { Vote(true); }
    Q_INVOKABLE void OnClickDisLike() { Vote(false); }
    void SetVoteState(bool isAccepted); // he has voted before
    void ShowResult(bool isAccepted, std::function<void()> onDone = nullptr);
    void ClosePanel();

protected:
    void Created() override { Instance = this; }

private:
    void Vote(bool like);
    Task CountDown(int seconds);
    Task AwaitResult(std::function<void()> onDone);

    bool isOpened = false;
    bool isVoted = false;
    TaskHandle counting;
};
