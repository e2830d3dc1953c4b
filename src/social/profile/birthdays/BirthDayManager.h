#pragma once

#include "platform/SceneObject.h"

// Fetches today's birthdays at the start.
class BirthDayManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<BirthDayManager> Instance;
    using SceneObject::SceneObject;

    int birthDayMessageCost = -1; // in tickets; -1 if unknown, and then there are no birthdays

    void Init();
    void GetSendBirthDayMessageCostData();

protected:
    void Created() override { Instance = this; }

private:
    Task Fetch();
};
