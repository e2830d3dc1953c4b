#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

#include <functional>

class LazyScreen;
struct PackInfo;

// A pack that is offered for some hours, once a day at most, with an avatar that is new to the player.
class DailyOffer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, offerPanel)

public:
    static inline Ref<DailyOffer> instance;
    using SceneObject::SceneObject;

    // Set by the daily gifts, which are shown first.
    static inline std::function<bool()> IsPresentWaiting = [] { return false; };

    void Init();
    const PackInfo *Current() const; // null if there is no offer
    int SecondsLeft() const;
    int Avatar() const { return avatar; } // -1 if he owns them all
    void End();                           // when it was bought, or when its time is over

signals:
    void Changed();

protected:
    void Created() override { instance = this; }

private:
    void Begin(int index, int seconds);
    Task Introduce();

    int current = -1;
    int avatar = -1;
    qint64 endsAt = 0;
};
