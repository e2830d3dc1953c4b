#include "GUINotification.h"

#include "server/settings/VexaServicesSetting.h"

GUINotification::GUINotification(QQuickItem *parent) : Label(parent)
{
    setSize({ 100, 100 });
    QFont large;
    large.setPixelSize(20);
    font = large;
}

void GUINotification::Update(float)
{
    const ServerType server = VexaServices::Setting().serverUse;
    color = server == ServerType::online ? Qt::green : Qt::red;
    SetText(NameOf(server));
}

#include "moc_GUINotification.cpp"
