#pragma once

#include "BoundedSocket.h"

#include <QTcpServer>

// Network failures that tests simulate, after the server has handled the request.
enum class Fault {
    None,
    Stall, // the answer is held back until the test releases it
    Drop,  // the connection closes before the answer
    Cut,   // the connection closes in the middle of the answer
};

// A connection on which a test can let answers get lost.
class FaultySocket : public BoundedSocket {
public:
    // The connection whose request is being answered.
    static inline FaultySocket *current = nullptr;

    ~FaultySocket() override;
    void LoseResponse(Fault how);
    void Release();

protected:
    qint64 readData(char *data, qint64 most) override;
    qint64 writeData(const char *data, qint64 size) override;

private:
    Fault fault = Fault::None;
    QByteArray held;
};

// Opens each connection as a FaultySocket.
class FaultyListener : public QTcpServer {
protected:
    void incomingConnection(qintptr descriptor) override;
};
