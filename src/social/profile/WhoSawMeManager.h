#pragma once

#include "platform/SceneObject.h"

// For some days, the player can see who has looked at his profile. He pays for them, or is given them.
class WhoSawMeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<WhoSawMeManager> Instance;
    using SceneObject::SceneObject;

    void Init();
    void GetRemainingTime(); // and reminds him a day before its end
    void Buy();
    // The days are his, whatever becomes of the request: the server is asked until it has answered. Without
    // a number they are those that the shop sells.
    void SetProfileVisitorEnable(const QString &duration);

    static int GetProfileVisitorPrice(); // 0 while it isn't for sale
    static float ProfileVisitorUsdPrice();
    static QString ProfileVisitorDuration(); // in days

protected:
    void Created() override { Instance = this; }

private:
    Task Remind();
};
