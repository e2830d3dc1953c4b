#pragma once

#include <QStringList>

#include <map>

// What a room has told its player so far, for whoever looks for a fault: every state of each of its records.
// Only development builds fill it.
class RoomHistory {
public:
    void Add(const std::map<QString, QString> &properties); // what is new among them
    void Clear() { states.clear(); }

    QStringList Of(const QString &record) const; // as JSON
    QString ReceivedSize(const QString &record) const;
    QString Summary() const; // a line with the sizes of all

private:
    std::map<QString, QStringList> states; // as they came
};
