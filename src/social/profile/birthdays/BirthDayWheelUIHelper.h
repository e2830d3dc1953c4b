#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class SnapScrollHelper;

// Two wheels to choose a month and a day.
class BirthDayWheelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SnapScrollHelper, monthScrollerSnapScrollHelper)
    SCENE_REF(SnapScrollHelper, dayScrollerSnapScrollHelper)
    SCENE_VALUE(QStringList, months, QStringList())
    SCENE_VALUE(int, month, 1)
    SCENE_VALUE(int, day, 1)

public:
    static inline Ref<BirthDayWheelUIHelper> Instance;
    using SceneObject::SceneObject;

    void Reset(); // to the first day of the year

protected:
    void Created() override;

private:
    void OnMonthChange(int index);
    void OnDayChange(int index);
    void CheckMonthDays();
    void UpdateInput() const;
};
