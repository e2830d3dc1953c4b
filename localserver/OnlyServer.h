#pragma once

#include <QFile>

// At most one server runs for a folder. The file "address" there says where it listens: to whoever starts
// another one, and to the next one, which games that still run find there again.
class OnlyServer {
public:
    // Waits for one that is just starting or ending.
    explicit OnlyServer(const QString &folder);

    bool IsThis() const { return isThis; }
    QString Address() const { return address; } // of the one that runs, or where the last one was

    // Sends others here, and no longer.
    void Open(const QString &where);
    void Close();

private:
    // The system unlocks what a program has locked when that ends, however it does.
    enum Byte { Running, Opened };
    bool Do(int command, Byte byte);

    QFile file;
    QString address;
    bool isThis = false;
};
