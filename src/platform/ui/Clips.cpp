#include "Clips.h"

#include <algorithm>

namespace {

// The length of a QML animation. Qt's classes for them are private.
float Milliseconds(const QObject *animation)
{
    const QByteArray type = animation->metaObject()->className();
    const int loops = std::max(1, animation->property("loops").toInt());
    if (!type.startsWith("QQuickSequential") && !type.startsWith("QQuickParallel"))
        return loops * animation->property("duration").toFloat();
    float sum = 0, longest = 0;
    for (const QObject *part : animation->children()) {
        const float length = Milliseconds(part);
        sum += length;
        longest = std::max(longest, length);
    }
    return loops * (type.startsWith("QQuickSequential") ? sum : longest);
}

}

Clips::Clips(QQuickItem *parent) : SceneObject(parent) {}

QQmlListProperty<Clip> Clips::ClipList()
{
    return { this, &clips };
}

Clip *Clips::Find(const QString &name) const
{
    if (name.isEmpty())
        return clips.value(0);
    const auto found = std::ranges::find(clips, name, &Clip::name);
    return found == clips.end() ? nullptr : *found;
}

void Clips::Play(const QString &name)
{
    if (!current || current != Find(name))
        PlayFromStart(name);
}

void Clips::PlayFromStart(const QString &name)
{
    Stop();
    Clip *clip = Find(name);
    if (!clip || !clip->animation) {
        qWarning("%s has no clip %s", metaObject()->className(), qPrintable(name));
        return;
    }
    if (!ActiveInScene())
        return;
    current = clip;
    connect(clip->animation, SIGNAL(finished()), this, SLOT(PlayNext()), Qt::UniqueConnection);
    QMetaObject::invokeMethod(clip->animation, "restart");
}

void Clips::Queue(const QString &name)
{
    if (current)
        queued.append(name);
    else
        PlayFromStart(name);
}

void Clips::Stop()
{
    queued.clear();
    if (const Clip *playing = std::exchange(current, nullptr))
        QMetaObject::invokeMethod(playing->animation, "stop");
}

void Clips::PlayNext()
{
    const Clip *ended = current;
    if (!ended || sender() != ended->animation)
        return;
    current = nullptr;
    QStringList waiting = std::exchange(queued, {});
    if (!waiting.isEmpty()) {
        PlayFromStart(waiting.takeFirst());
        queued = waiting;
    }
    emit Ended(ended->name);
}

bool Clips::IsPlaying(const QString &name) const
{
    return current && (name.isEmpty() || current->name == name);
}

float Clips::Length(const QString &name) const
{
    const Clip *clip = Find(name);
    return clip && clip->animation ? Milliseconds(clip->animation) / 1000 : 0;
}

void Clips::Enabled()
{
    if (!autoPlay.value().isEmpty())
        PlayFromStart(autoPlay);
}

// Completes the animation, because its objects mustn't stay half-way.
void Clips::Disabled()
{
    queued.clear();
    if (const Clip *playing = std::exchange(current, nullptr)) {
        QMetaObject::invokeMethod(playing->animation, "complete");
        QMetaObject::invokeMethod(playing->animation, "stop"); // or an endless one would go on
    }
}

#include "moc_Clips.cpp"
