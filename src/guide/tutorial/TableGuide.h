#pragma once

#include "core/records/MapType.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QStringList>

#include <map>

class Button;
class Caption;

// Explains the table to a new player. Each hint appears when it applies, until he has had enough time to read
// it or has closed it.
class TableGuide : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Button, bubble)
    SCENE_REF(Caption, words)

public:
    using SceneObject::SceneObject;

    static bool HasBegun();
    // Whether the game may continue. The computer's moves wait for this, so that the player can read the
    // hint.
    static bool LetsGoOn();
    // The player already knows the rules of this type of game, and only has to learn how a card is played.
    static void SkipRules(MapType known);

protected:
    void Created() override;
    void Update(float seconds) override;

private:
    QString Topic() const; // the hint that applies now
    void Tell(const QString &topic);
    void Remember(const QString &topic);

    static inline Ref<TableGuide> instance;

    QString told;
    std::map<QString, float> toRead; // seconds left by topic; a hint may disappear before it is read
    QStringList seen;
};
