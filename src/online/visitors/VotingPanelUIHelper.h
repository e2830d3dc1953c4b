#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <optional>

class Clips;
class Later;

// A yes or a no within some seconds, and what has come of it.
class VotingPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panelObj)
    SCENE_REF(Clips, panelAnimator) // "Like", "DisLike", "Result"; its panel hands it over
    SCENE_VALUE(QString, question, "")
    SCENE_VALUE(QString, timerTxt, "")
    SCENE_VALUE(bool, accepted, false) // the result

public:
    static inline Ref<VotingPanelUIHelper> Instance;
    using SceneObject::SceneObject;

    void OpenPanel(int seconds); // the countdown neither votes nor closes
    Q_INVOKABLE void OnClickLike() { Click(true); }
    Q_INVOKABLE void OnClickDisLike() { Click(false); }
    void SetVoteState(bool isAccepted); // he has voted before
    void ShowResult(bool isAccepted, std::function<void()> onDone = nullptr);
    void ClosePanel();
    const std::optional<bool> &Vote() const { return vote; } // the player's

protected:
    void Created() override { Instance = this; }

private:
    void Click(bool like);
    Task CountDown(int seconds);
    Task AwaitResult(std::function<void()> onDone);

    bool isOpened = false;
    std::optional<bool> vote;
    TaskHandle counting;
};
