#pragma once

#include <QFile>

// Allows one running server per folder. The file "address" there tells another start where it listens, and
// the next server which ports to reuse, so that running games can reconnect.
class SingleInstance {
public:
    // Waits while another server starts or stops.
    explicit SingleInstance(const QString &folder);

    bool IsFirst() const { return isFirst; }
    QString Address() const { return address; } // of the running server, or of the last one

    // Publishes the address, and withdraws it.
    void Open(const QString &where);
    void Close();

private:
    // File locks: the system releases them even if the program crashes.
    enum Byte { Running, Opened };
    bool Do(int command, Byte byte);

    QFile file;
    QString address;
    bool isFirst = false;
};
