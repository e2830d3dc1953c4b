#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ProfileStrip;
struct client_data;

// For some days, the player can see who has looked at his profile. He pays for them, or is given them.
class WhoSawMeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    // --- on the profile that is shown
    SCENE_REF(ProfileStrip, visitors)
    SCENE_VALUE(bool, isShown, false)
    SCENE_VALUE(bool, isForSale, false)
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, days, "")

public:
    static inline Ref<WhoSawMeManager> Instance;
    using SceneObject::SceneObject;

    void Init();
    void GetRemainingTime(); // and reminds him a day before its end
    void Show(const client_data &player, bool isOwn);
    void ShowPrice();
    Q_INVOKABLE void Buy();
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
