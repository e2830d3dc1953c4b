#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

#include <functional>

class Later;
struct PackInfo;

// One of the packs is here for some hours, with a portrait that the player doesn't have yet. The next one
// comes on another day.
class DailyOffer : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, offerPanel)

public:
    static inline Ref<DailyOffer> instance;
    using SceneObject::SceneObject;

    // Filled by the day's present, which comes first.
    static inline std::function<bool()> IsPresentWaiting = [] { return false; };

    void Init();
    const PackInfo *Current() const; // none while there is no offer
    int SecondsLeft() const;
    int Avatar() const { return avatar; } // -1 when the player has them all
    void End();                           // it was bought, or its time is over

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
