#include "KelvariComms.h"

#include "CommsNetwork.h"
#include "VoicePlayback.h"
#include "VoiceSettings.h"

namespace {

constexpr double SilentAfter = 0.5;   // seconds without a frame
constexpr double TriesAgainAfter = 2; // seconds between attempts to open the microphone

}

std::vector<VoicePlayer> KelvariComms::Players() const
{
    own->Name = LocalPlayerName;
    std::vector<VoicePlayer> players{ own };
    for (const Other &other : others)
        players.push_back(other.state);
    return players;
}

VoicePlayer KelvariComms::Find(const QString &name) const
{
    const auto players = Players();
    const auto found = std::ranges::find(players, name, [](const VoicePlayer &each) { return each->Name; });
    return found == players.end() ? VoicePlayer() : *found;
}

void KelvariComms::AddPlayer(const QString &name)
{
    if (Find(name))
        return;
    const Other other{ std::make_shared<VoicePlayerState>(name), Create<VoicePlayback>(this) };
    other.playback->PlayerName = name;
    others.push_back(other);
    if (OnPlaybackMade)
        OnPlaybackMade(other.playback);
    OnPlayerJoined(other.state);
}

void KelvariComms::RemovePlayer(const QString &name)
{
    const auto found = std::ranges::find(others, name, [](const Other &each) { return each.state->Name; });
    if (found == others.end())
        return;
    const Other gone = *found;
    others.erase(found);
    SetSpeaking(gone, false);
    if (gone.playback)
        Destroy(gone.playback);
    OnPlayerLeft(gone.state);
}

void KelvariComms::Hear(const QString &name, quint16 number, bool isLast, const QByteArray &frame)
{
    const auto found = std::ranges::find(others, name, [](const Other &each) { return each.state->Name; });
    if (found == others.end() || !found->playback->Hear(number, isLast, frame))
        return;
    found->heardAt = GameTime::Now();
    SetSpeaking(Other(*found), !isLast);
}

void KelvariComms::SetSpeaking(const Other &other, bool speaks)
{
    if (std::exchange(other.state->IsSpeaking, speaks) != speaks)
        (speaks ? OnPlayerStartedSpeaking : OnPlayerStoppedSpeaking)(other.state);
}

void KelvariComms::Update(float)
{
    const auto now = others;
    for (const Other &other : now) {
        const bool isSilent = IsDeafened || other.state->IsLocallyMuted;
        other.playback->SetVolume(isSilent ? 0 : RemoteVoiceVolume);
        if (GameTime::Now() - other.heardAt > SilentAfter)
            SetSpeaking(other, false); // his last frame was lost
    }
    if (!ShouldListen())
        StopListening();
    else if (!listening || !Microphone::IsOpen())
        Listen();
}

bool KelvariComms::ShouldListen() const
{
    return !IsMuted && Trigger.Mode != CommActivationMode::None && Network && Network->Client() &&
           Network->Client()->IsWelcome();
}

// Retries later if there is no microphone.
void KelvariComms::Listen()
{
    if (GameTime::Now() < listensAgain)
        return;
    listensAgain = GameTime::Now() + TriesAgainAfter;
    filter.emplace();
    encoder.emplace();
    taken.clear();
    before.clear();
    listening = Microphone::Listen(VoiceSettings::Rate, [this](auto samples) { TakeSamples(samples); });
}

void KelvariComms::StopListening()
{
    listening = nullptr;
    filter.reset();
    listensAgain = 0;
    Trigger.Close();
    if (std::exchange(speaks, false))
        Send(std::vector<float>(size_t(VoiceSettings::Instance().SamplesInFrame())), true);
}

void KelvariComms::TakeSamples(std::span<const float> samples)
{
    if (!ShouldListen()) // may have changed since the last call
        return;
    const auto clean = filter->Next(samples);
    taken.insert(taken.end(), clean.begin(), clean.end());
    const auto size = VoiceSettings::Instance().SamplesInFrame();
    auto begin = taken.begin();
    for (; taken.end() - begin >= size; begin += size)
        Say(std::vector<float>(begin, begin + size));
    taken.erase(taken.begin(), begin);
}

// Also sends the frame before the first loud one, which contains the beginning of the word.
void KelvariComms::Say(const std::vector<float> &frame)
{
    const bool passes = Trigger.Passes(frame, LoudestOther());
    const bool began = passes && !speaks;
    if (began && !before.empty())
        Send(before, false);
    if (passes || speaks)
        Send(frame, !passes);
    speaks = passes;
    before = frame;
}

void KelvariComms::Send(const std::vector<float> &frame, bool isLast)
{
    CommsClient *client = Network ? Network->Client() : nullptr;
    const QByteArray voice = encoder->Encode(frame);
    if (!client || voice.isNull() || Trigger.ChannelType == CommTriggerTarget::Self)
        return;
    client->SendVoice(number++, isLast, voice,
                      Trigger.ChannelType == CommTriggerTarget::Player ? Trigger.PlayerId : QString());
}

float KelvariComms::LoudestOther() const
{
    float loudest = 0;
    for (const Other &other : others) {
        if (!IsDeafened && !other.state->IsLocallyMuted && other.playback)
            loudest = std::max(loudest, other.playback->Stream->Loudness());
    }
    return loudest * RemoteVoiceVolume;
}

#include "moc_KelvariComms.cpp"
