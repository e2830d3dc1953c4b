#pragma once

#include "net/services/voice/Sentence.h"
#include "net/services/voice/VexaNetworkVoice.h"
#include "net/services/voice/kelvari/VoicePlayback.h"
#include "online/voice/VoiceManager.h"
#include "platform/Scenes.h"
#include "platform/services/Microphone.h"
#include "platform/services/SoundFile.h"
#include "platform/services/SoundMixer.h"

#include <QElapsedTimer>
#include <QStringList>
#include <QTimer>

// The ear and the mouth of a robot. When everybody is there, each says a sentence in a voice of his own; then
// it tells how well it has understood the others.
class RobotVoice {
public:
    RobotVoice()
    {
        Sounds::listener = &ear;
        time.start();
        listening.callOnTimeout([this] { Listen(); });
        listening.start(15);
    }

    // "ID=0.93 ID=0.91", once; else nothing.
    QString Act()
    {
        if (!isSaid && VexaNetworkVoice::Subscribers().size() == 4)
            Speak();
        if (!isSaid || isTold || said.elapsed() < 6000)
            return {};
        isTold = true;
        QStringList heard;
        for (const auto &[id, samples] : voices)
            heard += QStringLiteral("%1=%2").arg(id).arg(Likeness(SentenceOf(id), samples), 0, 'f', 2);
        return heard.join(u' ');
    }

private:
    std::vector<float> SentenceOf(const QString &id) const
    {
        const auto place = std::ranges::find(everybody, id) - everybody.begin();
        return Sentence(SoundFile::Rate, 100 + 37 * float(place));
    }

    void Speak()
    {
        isSaid = true;
        said.start();
        for (const VoicePlayer &player : VexaNetworkVoice::Subscribers())
            everybody.push_back(player->Name);
        std::ranges::sort(everybody);
        for (const auto &playback : Scenes::Stage().FindAll<VoicePlayback>()) {
            playback->Stream->SetOnHeard(
                [&heard = voices[playback->PlayerName]](std::span<const float> samples) {
                    heard.insert(heard.end(), samples.begin(), samples.end());
                });
        }
        std::vector<float> sentence(SoundFile::Rate); // until the others listen, too
        const auto words = SentenceOf(VexaNetworkVoice::LocalPlayerId());
        sentence.insert(sentence.end(), words.begin(), words.end());
        Microphone::Script(sentence, SoundFile::Rate);
        VoiceManager::OpenMicrophone(true);
    }

    void Listen()
    {
        const qint64 due = time.elapsed() * SoundFile::Rate / 1000;
        std::vector<qint16> samples(size_t(due - taken) * 2);
        taken = due;
        ear.Mix(samples);
    }

    SoundMixer ear;
    QTimer listening;
    QElapsedTimer time, said;
    qint64 taken = 0;
    std::map<QString, std::vector<float>> voices;
    std::vector<QString> everybody;
    bool isSaid = false, isTold = false;
};
