#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Clips;
class LazyScreen;

// A yes-or-no question with an optional countdown, and its result.
class VotingPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panelObj)
    SCENE_REF(Clips, panelAnimator) // "Like", "DisLike" and "Result"; set by the panel
    SCENE_VALUE(QString, question, "")
    SCENE_VALUE(QString, timerTxt, "")
    SCENE_VALUE(bool, accepted, false) // the result

public:
    static inline Ref<VotingPanelUIHelper> Instance;
    using SceneObject::SceneObject;

    // The countdown neither votes nor closes the panel. A negative number shows none.
    void OpenPanel(int seconds, const QString &newQuestion = {}, std::function<void(bool)> newVote = nullptr);
    bool IsOpen() const { return isOpened; }
    Q_INVOKABLE void OnClickLike() { Vote(true); }
    Q_INVOKABLE void OnClickDisLike() { Vote(false); }
    void SetVoteState(bool isAccepted); // shows an earlier vote
    void ShowResult(bool isAccepted, std::function<void()> onDone = nullptr);
    Q_INVOKABLE void ClosePanel();

protected:
    void Created() override { Instance = this; }

private:
    void Vote(bool like);
    Task CountDown(int seconds);
    Task AwaitResult(std::function<void()> onDone);

    std::function<void(bool)> onVote;
    bool isOpened = false;
    bool isVoted = false;
    TaskHandle counting;
};
