#pragma once

#include <QStringList>

#include <map>

// All states of a room's records as they were received, for debugging. Only development builds fill it.
class RoomHistory {
public:
    void Add(const std::map<QString, QString> &properties); // only what has changed
    void Clear() { states.clear(); }

    QStringList Of(const QString &record) const; // as JSON
    QString ReceivedSize(const QString &record) const;
    QString Summary() const; // a line with the sizes of all

private:
    std::map<QString, QStringList> states; // compressed, as received
};
