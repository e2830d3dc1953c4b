#pragma once

#include "CommsClient.h"
#include "CommsServer.h"
#include "VoicePlayerState.h"

#include "platform/SceneObject.h"

NAMED_ENUM(NetworkMode, int, None, Host, Client, DedicatedServer)

// Runs a player's part in a talk over a network that it doesn't know: one of the players is the host, who
// runs the server beside his client. A backend derives from it and makes both.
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
