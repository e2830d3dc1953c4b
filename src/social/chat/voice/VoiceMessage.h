#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A voice message, in the chat or pinned. All places that show it share its download and playback.
class VoiceMessage : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isDownloaded, false)
    SCENE_VALUE(bool, isPlaying, false)
    SCENE_VALUE(float, progress, -1) // 0 to 1 during the download, otherwise -1
    SCENE_VALUE(QString, spectrum, "")
    SCENE_VALUE(QString, time, "") // the duration, or the position while it plays

public:
    using SceneObject::SceneObject;

    void InitVoice(const QString &objectId, const QString &bucketId, int seconds);
    Q_INVOKABLE void Tap(); // downloads, plays or pauses it

protected:
    void Update(float) override { UpdateVoiceMessageState(); }

private:
    void UpdateVoiceMessageState();

    QString id, bucket;
};
