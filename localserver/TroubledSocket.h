#pragma once

#include <QTcpServer>
#include <QTcpSocket>

// Network failures that tests simulate, after the server has handled the request.
enum class Trouble {
    None,
    Stall, // the answer is held back until the test releases it
    Drop,  // the connection closes before the answer
    Cut,   // the connection closes in the middle of the answer
};

// A connection on which answers can get lost.
class TroubledSocket : public QTcpSocket {
public:
    // The connection whose request is being answered.
    static inline TroubledSocket *current = nullptr;

    ~TroubledSocket() override;
    void LoseAnswer(Trouble how);
    void LetGo();

protected:
    qint64 readData(char *data, qint64 most) override;
    qint64 writeData(const char *data, qint64 size) override;

private:
    Trouble trouble = Trouble::None;
    QByteArray held;
};

class TroubledListener : public QTcpServer {
protected:
    void incomingConnection(qintptr descriptor) override;
};
