#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A voice that somebody has sent, wherever it is shown: in its message, or pinned. What is fetched or plays
// in one place does so in all.
class VoiceMessage : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isDownloaded, false)
    SCENE_VALUE(bool, isPlaying, false)
    SCENE_VALUE(float, progress, -1) // 0 to 1, while it is fetched
    SCENE_VALUE(QString, spectrum, "")
    SCENE_VALUE(QString, time, "") // how long it is, or how much of it was heard

public:
    using SceneObject::SceneObject;

    void InitVoice(const QString &objectId, const QString &bucketId, int seconds);
    Q_INVOKABLE void Tap(); // fetches, plays or pauses it

protected:
    void Update(float) override { UpdateVoiceMessageState(); }

private:
    void UpdateVoiceMessageState();

    QString id, bucket;
};
