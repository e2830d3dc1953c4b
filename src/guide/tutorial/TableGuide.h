#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QStringList>

#include <map>

class Button;
class Say;

// Sits beside a new player and tells him what happens. Each lesson comes when it matters, and again until he
// has had the time to read it, or has tapped it away.
class TableGuide : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Button, bubble)
    SCENE_REF(Say, words)

public:
    using SceneObject::SceneObject;

    static bool HasBegun();
    // What happens by itself waits for this, so that the player can read about it first.
    static bool LetsGoOn();

protected:
    void Created() override;
    void Update(float seconds) override;

private:
    QString Topic() const; // what there is to tell now
    void Tell(const QString &topic);
    void Remember(const QString &topic);

    static inline Ref<TableGuide> instance;

    QString told;
    std::map<QString, float> toRead; // seconds of each topic: at an online table they come and go
    QStringList seen;
};
