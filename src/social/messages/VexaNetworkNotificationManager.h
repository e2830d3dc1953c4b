#pragma once

#include "NotifData.h"
#include "platform/SceneObject.h"
#include "server/api/MessageOperations.h"

namespace VexaNetworkNotificationPlexo {
struct RegisterResult;
}

// Hears what others and the server have to tell while the game runs. On phones that comes through their own
// push service; where they have none, and on a desktop, through the maker's.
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
    int Vnn_Interval(); // seconds, the same as long as the game runs

signals:
    void ClanChanged();  // the player's clan, or his place in it
    void SouvenirCame(); // from somebody else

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
