#include "CommsNetwork.h"

#include "platform/MainThread.h"

void CommsNetwork::RunAsHost()
{
    Run(NetworkMode::Host);
}

void CommsNetwork::RunAsClient()
{
    Run(NetworkMode::Client);
}

void CommsNetwork::Run(NetworkMode next)
{
    Stop();
    mode = next;
    if (mode == NetworkMode::Host) {
        server = CreateServer();
        server->Connect();
    }
    client = CreateClient();
    client->Connect();
}

void CommsNetwork::Stop()
{
    mode = NetworkMode::None;
    const auto end = [](auto &side) {
        if (const auto ended = std::exchange(side, nullptr)) {
            ended->Disconnect();
            MainThread::Post([ended] {}); // deleted later: its own code may run now
        }
    };
    end(server);
    end(client);
}

// Degraded only after the host has stopped answering, not while joining.
ConnectionStatus CommsNetwork::Status() const
{
    if (client && client->IsWelcome())
        return ConnectionStatus::Connected;
    return client && client->IsForgotten() ? ConnectionStatus::Degraded : ConnectionStatus::Disconnected;
}

void CommsNetwork::Update(float seconds)
{
    if (client)
        client->Update(seconds);
}

#include "moc_CommsNetwork.cpp"
