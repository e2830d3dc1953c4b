#pragma once

#include "core/records/ReplyRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;

// A player whose birthday is today.
class BirthDayItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)

public:
    using SceneObject::SceneObject;

    void SetData(const ClientExposedData &player);
    Q_INVOKABLE void OnClickSendBirthDayGift();
    Q_INVOKABLE void OnClickSendBirthDayMessage();

private:
    ClientExposedData clientExposedData;
};
