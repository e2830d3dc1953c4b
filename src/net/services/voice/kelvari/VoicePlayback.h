#pragma once

#include "VoiceStream.h"

#include "platform/SceneObject.h"
#include "platform/services/Sounds.h"

// Plays the voice of another player.
class VoicePlayback : public SceneObject {
    Q_OBJECT

public:
    VoicePlayback();

    QString PlayerName;
    const std::shared_ptr<VoiceStream> Stream = std::make_shared<VoiceStream>();

    bool Hear(quint16 number, bool isLast, const QByteArray &frame);
    void SetVolume(float volume);

private:
    LiveSound sound;
    float volume = 1;
};
