#pragma once

#include "NotifData.h"
#include "platform/SceneObject.h"
#include "server/api/MessageOperations.h"

namespace VexaNetworkNotificationPlexo {
struct RegisterResult;
}

// Receives push notifications while the game runs, from the phone's push service or the publisher's.
class VexaNetworkNotificationManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<VexaNetworkNotificationManager> instance;
    using SceneObject::SceneObject;
    using Done = std::function<void(bool sent, const Post::Respond &answer)>;

    std::optional<NotifData> notifdData; // the last one

    void Init();
    static void SendNotif(const Social::FriendNotif &notif, const Done &onDone = nullptr);
    int Vnn_Interval(); // in seconds; doesn't change while the game runs

signals:
    void ClanChanged();  // the player's clan, or his role in it
    void SouvenirCame(); // a gift from another player

protected:
    void Created() override { instance = this; }
    void Destroyed() override;

private:
    void InitFirebase();
    void InitVexaNetwork();
    void OnFirebaseTokenReceived(const QString &token);
    void OnFirebaseMessageReceived(const CloudMessaging::Message &message);
    void OnVexaNetworkTokenReceived(const VexaNetworkNotificationPlexo::RegisterResult &result);
    void OnVexaNetworkMessageReceived(const VexaNetworkNotificationPlexo::Notification &notification);
    void Execute(const std::map<QString, QString> &data, const auto &notification);

    int vnn_Interval = -1;
};
