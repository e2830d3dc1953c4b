#pragma once

#include <QTcpServer>
#include <QTcpSocket>

// What can go wrong on the way back, after the server has done its work.
enum class Trouble {
    None,
    Stall, // no answer comes, unless it is let go
    Drop,  // the connection closes without an answer
    Cut,   // it closes within the answer
};

// A connection that can lose its answers.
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
