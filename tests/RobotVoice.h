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

#include <algorithm>
#include <chrono>

// What was said or heard, and when, by the clock that all programs on this machine share.
struct Recording {
    std::vector<float> samples;
    std::vector<std::pair<size_t, qint64>> times; // of the first sample of each piece, in milliseconds

    void Add(std::span<const float> piece)
    {
        using namespace std::chrono;
        const auto now = duration_cast<milliseconds>(steady_clock::now().time_since_epoch()).count();
        times.emplace_back(samples.size(), now);
        samples.insert(samples.end(), piece.begin(), piece.end());
    }

    qint64 TimeOf(size_t sample) const
    {
        const auto after = std::ranges::upper_bound(times, sample, {}, &std::pair<size_t, qint64>::first);
        if (after == times.begin())
            return 0;
        const auto &[first, time] = *std::prev(after);
        return time + qint64(sample - first) * 1000 / SoundFile::Rate;
    }
};

// A robot's microphone and loudspeaker. Once everybody has joined, each robot says a sentence at its own
// pitch. Then it prints how well it understood the others, and when the middle of each sentence was said or
// heard.
class RobotVoice {
public:
    RobotVoice()
    {
        Sounds::listener = &ear;
        time.start();
        listening.callOnTimeout([this] { Listen(); });
        listening.start(15);
    }

    // Returns "OWN=1@MILLISECONDS ID=0.93@MILLISECONDS ..." once, otherwise nothing.
    QString Act()
    {
        if (!isSaid && VexaNetworkVoice::Subscribers().size() == 4)
            Speak();
        if (!isSaid || isTold || said.elapsed() < 6000)
            return {};
        isTold = true;
        constexpr size_t middle = SoundFile::Rate; // of the two-second sentence
        const auto tell = [](const QString &id, float likeness, qint64 time) {
            return QStringLiteral("%1=%2@%3").arg(id).arg(likeness, 0, 'f', 2).arg(time);
        };
        QStringList heard{ tell(VexaNetworkVoice::LocalPlayerId(), 1, own.TimeOf(SoundFile::Rate + middle)) };
        for (const auto &[id, voice] : voices) {
            const Comparison best = BestPiece(SentenceOf(id), voice.samples);
            heard += tell(id, best.likeness, voice.TimeOf(size_t(qint64(middle) + best.samplesLate)));
        }
        return heard.join(u' ');
    }

private:
    // Audio has gaps on a busy machine, so half a second without one is enough.
    static Comparison BestPiece(std::span<const float> said, std::span<const float> heard)
    {
        Comparison best;
        for (size_t from = 0; from + SoundFile::Rate <= said.size(); from += SoundFile::Rate / 2) {
            const Comparison piece = Compare(said.subspan(from, SoundFile::Rate), heard);
            if (piece.likeness > best.likeness)
                best = { piece.likeness, piece.samplesLate - qint64(from) };
        }
        return best;
    }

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
            playback->Stream->SetOnHeard([&heard = voices[playback->PlayerName]](
                                             std::span<const float> samples) { heard.Add(samples); });
        }
        std::vector<float> sentence(SoundFile::Rate); // silence until the others listen, too
        const auto words = SentenceOf(VexaNetworkVoice::LocalPlayerId());
        sentence.insert(sentence.end(), words.begin(), words.end());
        Microphone::Script(sentence, SoundFile::Rate);
        mouth = Microphone::Listen(SoundFile::Rate, [this](auto samples) { own.Add(samples); });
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
    std::map<QString, Recording> voices;
    Recording own;
    Microphone::Listening mouth;
    std::vector<QString> everybody;
    bool isSaid = false, isTold = false;
};
