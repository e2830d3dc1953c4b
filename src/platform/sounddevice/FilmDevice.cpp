#include "FilmDevice.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QBuffer>
#include <QMediaDevices>
#include <QMediaPlayer>
#include <QVideoFrame>
#include <QVideoSink>

namespace {

class Projector : public FilmDevice {
public:
    Projector(const QByteArray &content, const Events &events) : content(content), events(events)
    {
        player.setVideoSink(&sink);
        if (!QMediaDevices::defaultAudioOutput().isNull()) // or the video would wait for it
            player.setAudioOutput(&loudspeaker);
        QObject::connect(&sink, &QVideoSink::videoFrameChanged, &player,
                         [this](const QVideoFrame &frame) { Show(frame); });
        QObject::connect(
            &player, &QMediaPlayer::mediaStatusChanged, &player,
            [this](QMediaPlayer::MediaStatus status) { Follow(status); }, Qt::QueuedConnection);
        QObject::connect(
            &player, &QMediaPlayer::errorOccurred, &player,
            [this](QMediaPlayer::Error, const QString &why) { this->events.failed(why); },
            Qt::QueuedConnection);
        file.setBuffer(&this->content);
        file.open(QIODevice::ReadOnly);
        player.setSourceDevice(&file);
    }

    void Play() override { player.play(); }
    void Pause() override { player.pause(); }
    void Seek(float second) override { player.setPosition(qint64(second * 1000)); }
    void SetSpeed(float speed) override { player.setPlaybackRate(speed); }
    void SetVolume(float volume) override { loudspeaker.setVolume(volume); }
    void SetLooping(bool newLoops) override { loops = newLoops; }

private:
    void Show(const QVideoFrame &frame)
    {
        if (frame.isValid())
            events.pictured(frame.toImage(), float(player.position()) / 1000);
    }

    void Follow(QMediaPlayer::MediaStatus status)
    {
        if (status == QMediaPlayer::LoadedMedia && !std::exchange(isPrepared, true))
            events.prepared(float(player.duration()) / 1000, player.hasAudio());
        if (status != QMediaPlayer::EndOfMedia)
            return;
        if (loops) {
            player.setPosition(0);
            player.play();
        }
        events.ended();
    }

    QByteArray content;
    const Events events;
    QBuffer file;
    QVideoSink sink;
    QAudioOutput loudspeaker;
    QMediaPlayer player; // destroyed first
    bool loops = false;
    bool isPrepared = false;
};

}

FilmDevice *OpenFilmDevice(const QByteArray &content, const FilmDevice::Events &events)
{
    return new Projector(content, events);
}
