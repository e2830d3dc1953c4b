#include "ServerNotificationPlugin.h"

#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float MaxWait = 60; // seconds between attempts if the server can't be reached

struct Push {
    int id = 0;
    QString title;
    QString body;
    std::map<QString, QString> properties;

    void Fields(FieldList &list) { list("id", id)("title", title)("body", body)("properties", properties); }
};

// In the plug-in's JSON format.
struct Notice {
    struct Words {
        QString title;
        QString body;

        void Fields(FieldList &list) { list("title", title)("body", body); }
    };

    QString id;
    Words words;
    std::map<QString, QString> properties;
    bool inGame = true;

    void Fields(FieldList &list)
    {
        list("_id", id)("notification_obj", words)("properties", properties)("in_game", inGame);
    }
};

class Asking : public SceneObject {
public:
    NotificationPlugin::Settings settings;
    NotificationPlugin::RegisterListener registered;
    NotificationPlugin::NotificationListener received;
    qint64 lastLook = -1;

    Task Register();

private:
    Task Look();
    void Tell(const std::vector<Push> &pushes);

    int last = 0; // id of the last reported notice: unconfirmed ones are received again
};

Task Asking::Register()
{
    const float pause = float(settings.checkInterval) / 1000;
    for (float wait = pause;; wait = std::min(2 * wait, MaxWait)) {
        const auto token = co_await Ask<QString>(Social::RegisterForPushes);
        if (token) {
            registered.OnRegisterDone(*token);
            break;
        }
        registered.OnRegisterError(token.why.data);
        co_await Seconds(wait);
    }
    for (;;) {
        co_await Run(Look());
        co_await Seconds(pause);
    }
}

Task Asking::Look()
{
    const auto pushes = co_await Ask<std::vector<Push>>(Social::GetPushes);
    if (!pushes)
        co_return;
    lastLook = Clock::Milliseconds();
    if (pushes->empty())
        co_return;
    Tell(*pushes);
    co_await Ask<QString>(Social::ConfirmPushes, last);
}

void Asking::Tell(const std::vector<Push> &pushes)
{
    std::vector<Notice> notices;
    for (const Push &each : pushes) {
        if (each.id > last)
            notices.push_back({ QString::number(each.id), { each.title, each.body }, each.properties });
    }
    last = std::max(last, pushes.back().id);
    received.OnNotificationReceived(ToJson(notices));
}

}

void ServerNotificationPlugin::InitVexaNetworkNotification(const Settings &settings,
                                                           const RegisterListener &registered,
                                                           const NotificationListener &received)
{
    Stop();
    const auto made = SceneObject::Create<Asking>(&Scenes::Stage());
    made->settings = settings;
    made->registered = registered;
    made->received = received;
    made->StartTask(made->Register());
    asking = made;
}

qint64 ServerNotificationPlugin::GetServerTime() const
{
    return asking ? static_cast<const Asking &>(*asking).lastLook : -1;
}

void ServerNotificationPlugin::Stop()
{
    if (asking)
        SceneObject::Destroy(std::exchange(asking, nullptr));
}
