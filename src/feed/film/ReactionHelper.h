#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class LazyScreen;

// Asks whether the player liked a video.
class ReactionHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_VALUE(bool, sending, false)

public:
    static inline Ref<ReactionHelper> instance;
    using SceneObject::SceneObject;

    void Init(int contentId, std::function<void(bool liked)> onReactionDone);
    Q_INVOKABLE void OnClickLike();
    Q_INVOKABLE void OnClickDislike() { Answer(false); }

protected:
    void Created() override { instance = this; }

private:
    Task Like();
    void Answer(bool liked);

    int _contentId = -1;
    std::function<void(bool liked)> _onReactionDone;
};
