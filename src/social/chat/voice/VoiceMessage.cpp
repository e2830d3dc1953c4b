#include "VoiceMessage.h"

#include "MicrophoneRecorder.h"

#include "platform/ValueOr.h"
#include "platform/ui/Sprite.h"
#include "social/chat/ChatManager.h"

using namespace Qt::StringLiterals;

void VoiceMessage::InitVoice(const QString &objectId, const QString &bucketId, int seconds)
{
    id = objectId;
    bucket = bucketId;
    time = MicrophoneRecorder::TimeText(seconds);
    UpdateVoiceMessageState();
}

void VoiceMessage::Tap()
{
    ChatManager &manager = *ChatManager::instance;
    if (isPlaying)
        manager.PauseVoice(id);
    else if (isDownloaded)
        manager.PlayVoice(id);
    else
        manager.DownloadVoice(id, bucket);
}

void VoiceMessage::UpdateVoiceMessageState()
{
    const ChatManager &manager = *ChatManager::instance;
    progress = ValueOr(ChatManager::VoiceMessageDownloadProgress, id, -1);
    isDownloaded = ChatManager::VoiceMessageAudioCache.contains(id);
    isPlaying = isDownloaded && manager.CurrentPlayingVoiceMessageId == id;
    if (isPlaying)
        time = manager.CurrentPlayingVoiceRemaining;
    const auto drawn = ChatManager::VoiceMessageSpectrumCache.find(id);
    const QString name = drawn == ChatManager::VoiceMessageSpectrumCache.end()
                             ? u""_s
                             : u"voices/%1"_s.arg(drawn->second.cacheKey());
    if (name != spectrum.value())
        spectrum = name.isEmpty() ? name : Sprite::FromImage(name, drawn->second).Name();
}

#include "moc_VoiceMessage.cpp"
