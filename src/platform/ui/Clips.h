#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QQmlListProperty>

// A named animation of a screen:
//     Clip { name: "in"; SequentialAnimation { NumberAnimation { ... } } }
class Clip : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QObject *animation MEMBER animation)
    Q_CLASSINFO("DefaultProperty", "animation")

public:
    QString name;
    QObject *animation = nullptr; // any QML animation
};

// Plays an object's clips, one at a time. If it is hidden, the current clip ends at once.
class Clips : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Clip> clips READ ClipList)
    SCENE_VALUE(QString, autoPlay, "") // starts whenever the object is shown

public:
    explicit Clips(QQuickItem *parent = nullptr);

    // Without a name, it's the first clip. Unknown names are logged.
    void Play(const QString &name = {});          // does nothing if it is already playing
    void PlayFromStart(const QString &name = {}); // restarts it
    void Queue(const QString &name);              // after the current one
    void Stop();
    bool IsPlaying(const QString &name = {}) const; // any clip, if no name is given
    float Length(const QString &name) const;        // seconds

signals:
    void Ended(const QString &name);

protected:
    void Enabled() override;
    void Disabled() override;

private slots:
    void PlayNext();

private:
    QQmlListProperty<Clip> ClipList();
    Clip *Find(const QString &name) const;

    QList<Clip *> clips;
    Clip *current = nullptr;
    QStringList queued;
};
