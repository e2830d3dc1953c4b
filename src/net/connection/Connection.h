#pragma once

#include "LogUtil.h"
#include "records/ConnectionRecords.h"

#include <QObject>

#include <atomic>
#include <chrono>

class QTimer;

namespace VNRPlexoConnection {

// Timeouts of connections and sessions. Tests shorten them.
struct Waits {
    static inline std::chrono::milliseconds Connect{ 5000 }; // for reaching the server
    static inline std::chrono::milliseconds Config{ 5000 };  // for the server's answer to the handshake
    static inline std::chrono::milliseconds Retry{ 1000 };   // before a lost connection is replaced
    static inline std::chrono::milliseconds Leave{ 1000 };   // for sending the last data before closing
};

// One connection to an edge server, from the attempt to connect until it is lost. It lives on the network
// thread, but its public functions can be called from any thread.
class Connection : public QObject {
public:
    struct Target {
        QString Ip;
        quint16 Port = 0;
        bool IsSecure = false;    // over TLS
        bool IsEncrypted = false; // uses the encrypted packets of the UDP protocols
        int Patience = 1;         // multiplies the timeout for the handshakes of TLS and WebSocket
        std::shared_ptr<const VNRPlexoConnection::LogUtil> LogUtil;
    };

    // Set by the owner. Until then, only the handshake can be sent.
    std::atomic<bool> IsReady = false;

    // Called on the network thread. Each attempt ends with OnConnectionOpened or OnConnectionError, and
    // OnConnectionError is called only once.
    std::function<void()> OnConnectionOpened;
    std::function<void(const VexaNetworkOutgoingPacket &)> OnPacketReceived;
    std::function<void(const QString &)> OnConnectionError;

    void Init();
    bool Send(VexaNetworkOutgoingPacket packet, SendType type);
    bool IsConnected() const { return IsReady && isOpen; }
    bool IsConnected(OutgoingPacketActions action) const;
    // Logs that another connection replaces this one.
    void Suspend() const;

    // The number of packets lost in the last second, or -1 if unknown.
    virtual qint64 GetPacketLost() const { return -1; }
    // The bytes received of an incomplete message. Called on the network thread.
    virtual qsizetype Unfinished() const { return 0; }
    // Applies the server's configuration.
    virtual void ConfigPeer(const RemoteConfigPacket &) {}

protected:
    // The names appear in the log.
    Connection(const char *className, const char *shortName, Target target);

    // Called on the network thread. The destructor closes the connection without waiting for the server.
    virtual void Connect() = 0;
    virtual void Write(const QByteArray &message, SendType type) = 0;

    // The packet's bytes for this connection; null if it can't be sent now.
    virtual QByteArray Encode(VexaNetworkOutgoingPacket &packet, SendType type);

    void Reached(); // before the handshakes of TLS and WebSocket
    void Opened();
    void Received(const QByteArray &message);
    void Lost(const QString &reason, std::chrono::milliseconds wait = Waits::Retry);

    void LogNormal(const char *method, const QString &text) const;
    void LogError(const char *method, const QString &text) const;

    // Connects a signal on the network thread. Exceptions in the job are logged.
    template <class Sender, class Signal, class Job>
    void On(Sender *sender, Signal signal, const char *method, Job job)
    {
        connect(sender, signal, this,
                [this, method, job](const auto &...values) { this->Try(method, [&] { job(values...); }); });
    }

    template <class Job>
    void Try(const char *method, const Job &job) const
    {
        try {
            job();
        } catch (const std::exception &failure) {
            LogError(method, failure.what());
        }
    }

    const Target target;

private:
    void Attempt();

    const char *className;
    const char *shortName;
    std::atomic<bool> isOpen = false;
    bool isLost = false;
    QTimer *opening = nullptr;
};

}
