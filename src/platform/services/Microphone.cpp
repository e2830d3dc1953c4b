#include "Microphone.h"

#include "AudioUtil.h"
#include "Preferences.h"
#include "SoundLibrary.h"

#include "platform/MainThread.h"
#include "platform/Scenes.h"
#include "platform/sounddevice/InputDevice.h"

#include <QCoreApplication>

#include <algorithm>
#include <optional>

using namespace Qt::StringLiterals;

namespace {

const QString Allowed = u"microphone"_s;

struct Script {
    std::vector<float> samples;
    int rate = 0;
};
std::optional<Script> script;

// A listener with its own sample rate.
struct Ear {
    Ear(Microphone::Heard heard, int rate) : heard(std::move(heard)), rate(rate) {}
    ~Ear();

    const Microphone::Heard heard;
    const int rate;
    std::optional<RateConverter> converter = {}; // from the device's rate
};
std::vector<std::weak_ptr<Ear>> ears;

// The device, which is open while there are listeners.
struct Source {
    std::unique_ptr<InputDevice> device = nullptr;
    int rate = 0;
    TaskHandle speaker = {};
};
std::shared_ptr<Source> source;

Ear::~Ear()
{
    if (std::ranges::all_of(ears, [](const auto &each) { return each.expired(); }))
        Microphone::Stop();
}

// Listeners may stop listening, or close the device, in their callback.
void Hear(const std::weak_ptr<Source> &from, const std::vector<float> &samples)
{
    const auto heard = from.lock();
    if (!heard || heard != source)
        return;
    const auto now = ears;
    for (const auto &each : now) {
        const auto ear = each.lock();
        if (!ear || heard != source)
            continue;
        if (const auto converted = ear->converter->Next(samples); !converted.empty())
            ear->heard(converted);
    }
}

Task Speak(std::weak_ptr<Source> to, Script said)
{
    size_t done = 0;
    const double began = GameTime::Now();
    while (!to.expired()) {
        co_await NextFrame();
        const auto due = size_t((GameTime::Now() - began) * said.rate + 0.5);
        std::vector<float> samples(due - done);
        for (float &each : samples) {
            each = done < said.samples.size() ? said.samples[done] : 0;
            ++done;
        }
        Hear(to, samples);
    }
}

void OpenDevice(int rate)
{
    const auto open = SoundLibrary::Find<decltype(OpenInputDevice)>("OpenInputDevice");
    if (!open)
        return;
    const std::weak_ptr to = source;
    source->device.reset(open(rate, [to](std::span<const float> samples) {
        MainThread::Post([to, said = std::vector<float>(samples.begin(), samples.end())] { Hear(to, said); });
    }));
    if (source->device)
        source->rate = source->device->Rate();
}

bool Open(int rate)
{
    static const bool closes = [] {
        qAddPostRoutine(Microphone::Stop);
        return true;
    }();
    source = std::make_shared<Source>();
    if (script) {
        source->rate = script->rate;
        Scenes::Stage().StartTask(source->speaker, Speak(source, *script));
    } else {
        OpenDevice(rate);
    }
    if (source->rate == 0)
        Microphone::Stop();
    return closes && source;
}
}

bool Microphone::Exists()
{
    if (script)
        return script->rate > 0;
    const auto has = SoundLibrary::Find<decltype(HasInputDevice)>("HasInputDevice");
    return has && has();
}

int Microphone::LowestRate()
{
    if (script)
        return script->rate;
    const auto lowest = SoundLibrary::Find<decltype(LowestInputRate)>("LowestInputRate");
    return lowest ? lowest() : 0;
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

Microphone::Listening Microphone::Listen(int rate, Heard heard)
{
    if (!IsAllowed() || !Exists())
        return nullptr;
    std::erase_if(ears, [](const auto &each) { return each.expired(); });
    const auto ear = std::make_shared<Ear>(std::move(heard), rate);
    ears.push_back(ear);
    if (IsOpen()) {
        ear->converter.emplace(source->rate, rate);
        return ear;
    }
    Stop();
    if (!Open(rate))
        return nullptr;
    for (const auto &each : ears) { // also listeners of a device that was unplugged
        if (const auto listens = each.lock())
            listens->converter.emplace(source->rate, listens->rate);
    }
    return ear;
}

void Microphone::Stop()
{
    if (const auto ended = std::exchange(source, nullptr))
        StopTask(ended->speaker);
}

bool Microphone::IsOpen()
{
    return source && (!source->device || source->device->IsOpen());
}

void Microphone::Script(std::vector<float> samples, int rate)
{
    Stop();
    script = { std::move(samples), rate };
}
