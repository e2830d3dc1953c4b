#pragma once

#include "LogUtil.h"
#include "records/ConnectionRecords.h"

#include <QObject>

#include <atomic>
#include <chrono>

namespace VNRPlexoConnection {

// How long links and sessions wait. Tests make it short.
struct Waits {
    static inline std::chrono::milliseconds Connect{ 5000 }; // for a link to open
    static inline std::chrono::milliseconds Config{ 5000 };  // for the server's answer on an open link
    static inline std::chrono::milliseconds Retry{ 1000 }; // before a lost link is reported, and so replaced
    static inline std::chrono::milliseconds Leave{
        1000
    }; // for the last words to arrive when a link is closed
};

// One link to an edge server: one attempt to connect and, when that succeeds, the time until the link is
// lost. It lives on the network thread. What the session calls may come from any thread.
class Connection : public QObject {
public:
    struct Target {
        QString Ip;
        quint16 Port = 0;
        bool IsSecure = false;    // over TLS
        bool IsEncrypted = false; // in the encrypted envelopes of the links over UDP
        std::shared_ptr<const VNRPlexoConnection::LogUtil> LogUtil;
    };

    // The owner's permission for everything but the handshake.
    std::atomic<bool> IsReady = false;

    // Raised on the network thread. Every attempt ends in the first or the last, which comes once.
    std::function<void()> OnConnectionOpened;
    std::function<void(const VexaNetworkOutgoingPacket &)> OnPacketReceived;
    std::function<void(const QString &)> OnConnectionError;

    void Init();
    bool Send(VexaNetworkOutgoingPacket packet, SendType type);
    bool IsConnected() const { return IsReady && isOpen; }
    bool IsConnected(OutgoingPacketActions action) const;
    // Tells the log that another link takes its place.
    void Suspend() const;

    // How many packets the link lost in the last second, or -1 when it can't tell.
    virtual qint64 GetPacketLost() const { return -1; }
    // Takes over what the server's configuration says about links.
    virtual void ConfigPeer(const RemoteConfigPacket &) {}

protected:
    // The names are those of the log.
    Connection(const char *className, const char *shortName, Target target);

    // These run on the network thread. Freeing the link closes it, without waiting for the server.
    virtual void Connect() = 0;
    virtual void Write(const QByteArray &message, SendType type) = 0;

    // The envelope's bytes for this link, null when it can't take them now.
    virtual QByteArray Encode(VexaNetworkOutgoingPacket &packet, SendType type);

    void Opened();
    void Received(const QByteArray &message);
    void Lost(const QString &reason, std::chrono::milliseconds wait = Waits::Retry);

    void LogNormal(const char *method, const QString &text) const;
    void LogError(const char *method, const QString &text) const;

    // Listens to a signal on the network thread. What fails there is logged and the link goes on.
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
};

}
