#pragma once

#include "CommsClient.h"
#include "CommsServer.h"
#include "VoicePlayerState.h"

#include "platform/SceneObject.h"

NAMED_ENUM(NetworkMode, int, None, Host, Client, DedicatedServer)

// A player's part in a voice chat, independent of the network: every player has a client, and one of them is
// the host and has a server, too. Subclasses create both.
class CommsNetwork : public SceneObject {
    Q_OBJECT

public:
    using SceneObject::SceneObject;

    Ref<KelvariComms> Comms;

    void Stop();
    NetworkMode Mode() const { return mode; }
    ConnectionStatus Status() const;
    CommsClient *Client() const { return client.get(); }

protected:
    virtual std::unique_ptr<CommsServer> CreateServer() = 0;
    virtual std::unique_ptr<CommsClient> CreateClient() = 0;

    void RunAsHost();
    void RunAsClient();
    CommsServer *Server() const { return server.get(); }

    void Update(float seconds) override;
    void Disabled() override { Stop(); }
    void Destroyed() override { Stop(); }

private:
    void Run(NetworkMode next);

    NetworkMode mode = NetworkMode::None;
    std::shared_ptr<CommsServer> server;
    std::shared_ptr<CommsClient> client;
};
