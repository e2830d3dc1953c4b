#include "Microphone.h"

#include "AudioUtil.h"
#include "Preferences.h"
#include "SoundLibrary.h"

#include "platform/MainThread.h"
#include "platform/Scenes.h"
#include "platform/sounddevice/InputDevice.h"

#include <QCoreApplication>

#include <optional>

using namespace Qt::StringLiterals;

namespace {

const QString Allowed = u"microphone"_s;

using Heard = std::function<void(std::span<const float>)>;

struct Script {
    std::vector<float> samples;
    int rate = 0;
};
std::optional<Script> script;

struct Listening {
    Heard heard;
    std::unique_ptr<InputDevice> device = nullptr;
    std::optional<RateConverter> converter = {};
    TaskHandle speaker = {};
};
std::shared_ptr<Listening> listening;

void Hear(const std::weak_ptr<Listening> &listener, const std::vector<float> &samples)
{
    const auto listens = listener.lock(); // it may stop while it hears
    if (listens && listens == listening && !samples.empty())
        listens->heard(samples);
}

Task Speak(std::weak_ptr<Listening> listener, Script said, int rate)
{
    RateConverter converter(said.rate, rate);
    size_t done = 0;
    const double began = GameTime::Now();
    while (!listener.expired()) {
        co_await NextFrame();
        const auto due = size_t((GameTime::Now() - began) * said.rate + 0.5);
        std::vector<float> samples(due - done);
        for (float &each : samples) {
            each = done < said.samples.size() ? said.samples[done] : 0;
            ++done;
        }
        Hear(listener, converter.Next(samples));
    }
}

bool OpenDevice(int rate)
{
    const auto open = SoundLibrary::Find<decltype(OpenInputDevice)>("OpenInputDevice");
    if (!open)
        return false;
    const std::weak_ptr listener = listening;
    listening->device.reset(open(rate, [listener](std::span<const float> samples) {
        MainThread::Post([listener, said = std::vector<float>(samples.begin(), samples.end())] {
            if (const auto listens = listener.lock())
                Hear(listener, listens->converter->Next(said));
        });
    }));
    if (listening->device)
        listening->converter.emplace(listening->device->Rate(), rate);
    return listening->device != nullptr;
}

}

bool Microphone::Exists()
{
    if (script)
        return script->rate > 0;
    const auto has = SoundLibrary::Find<decltype(HasInputDevice)>("HasInputDevice");
    return has && has();
}

bool Microphone::IsAllowed()
{
    return Preferences::Int(Allowed) == 1;
}

void Microphone::AskToAllow(std::function<void(bool allowed)> answered)
{
    if (IsAllowed())
        return answered(true);
    if (!question)
        return answered(false);
    question([answered = std::move(answered)](bool yes) {
        if (yes)
            Preferences::SetInt(Allowed, 1);
        answered(yes);
    });
}

bool Microphone::Start(int rate, Heard heard)
{
    Stop();
    if (!IsAllowed() || !Exists())
        return false;
    static const bool closes = [] {
        qAddPostRoutine(Stop);
        return true;
    }();
    listening = std::make_shared<Listening>(std::move(heard));
    if (script)
        Scenes::Stage().StartTask(listening->speaker, Speak(listening, *script, rate));
    else if (!OpenDevice(rate))
        Stop();
    return closes && listening != nullptr;
}

void Microphone::Stop()
{
    if (const auto ended = std::exchange(listening, nullptr))
        StopTask(ended->speaker);
}

bool Microphone::IsOpen()
{
    return listening && (!listening->device || listening->device->IsOpen());
}

void Microphone::Script(std::vector<float> samples, int rate)
{
    Stop();
    script = { std::move(samples), rate };
}
