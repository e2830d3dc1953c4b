#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QQmlListProperty>

// One named animation of a screen:
//     Clip { name: "in"; SequentialAnimation { NumberAnimation { ... } } }
class Clip : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QObject *animation MEMBER animation)
    Q_CLASSINFO("DefaultProperty", "animation")

public:
    QString name;
    QObject *animation = nullptr; // any animation of QML
};

// Plays the clips of an object, one at a time. Hiding it brings them to their end at once.
class Clips : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Clip> clips READ ClipList)
    SCENE_VALUE(QString, autoPlay, "") // begins whenever the object is shown

public:
    explicit Clips(QQuickItem *parent = nullptr);

    // Without a name, the first clip. An unknown one is logged.
    void Play(const QString &name = {});          // goes on when it is already playing
    void PlayFromStart(const QString &name = {}); // begins again
    void Queue(const QString &name);              // after the present one
    void Stop();
    bool IsPlaying(const QString &name = {}) const; // any, without a name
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
