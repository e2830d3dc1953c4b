#pragma once

#include <QObject>
#include <QProperty>
#include <QQmlEngine>

// The back of all cards on the table, as selected by the player.
//     Picture { source: CardBack.source }
class CardBack : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString source READ Source BINDABLE BindableSource)

public:
    static void Set(const QString &picture) { source = picture; }
    static QString Source() { return source; }
    static QBindable<QString> BindableSource() { return &source; }

private:
    static inline QProperty<QString> source{ QStringLiteral("cardbacks/3") };
};
