#pragma once

#include "platform/SceneObject.h"

// Asks at the start who has his birthday today.
class BirthDayManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<BirthDayManager> Instance;
    using SceneObject::SceneObject;

    int birthDayMessageCost = -1; // in tickets; -1: not known, then there are no birthdays

    void Init();
    void GetSendBirthDayMessageCostData();

protected:
    void Created() override { Instance = this; }

private:
    Task Fetch();
};
