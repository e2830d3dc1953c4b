#pragma once

#include <QObject>
#include <QProperty>
#include <QQmlEngine>

// Lets screens react to the language:   text: Language.farsi ? "بازی" : "Play"
class Language : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(bool farsi READ IsFarsi NOTIFY farsiChanged)

public:
    static void SetFarsi(bool value) { farsi = value; }
    static bool IsFarsi() { return farsi.valueBypassingBindings(); } // as a SCENE_VALUE is read
    static QBindable<bool> Farsi() { return &farsi; }

signals:
    void farsiChanged();

private:
    static inline QProperty<bool> farsi{ true };
    QPropertyNotifier change = farsi.addNotifier([this] { emit farsiChanged(); });
};
