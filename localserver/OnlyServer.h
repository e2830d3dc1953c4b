#pragma once

#include <QFile>

// Allows one running server per folder. The file "address" there tells another start where it listens, and
// the next server which ports to reuse, so that running games can reconnect.
class OnlyServer {
public:
    // Waits while another server starts or stops.
    explicit OnlyServer(const QString &folder);

    bool IsThis() const { return isThis; }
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
    bool isThis = false;
};
