#include "CityVisitor.h"

#include "CityManager.h"
#include "platform/ui/Picture.h"

void CityItemHelper::Setup(const CitySouvenirData &data, bool isForVisitor)
{
    image->SetSprite(data.image);
    count = data.count;
    listens = !isForVisitor;
    SetClick([data] { CityManager::instance->CreatePlayerSouvenirs(data); });
}

void CityVisitorCellView::SetData(const client_data &client)
{
    player->PlayerSetup(PlayerLook::Of(client), { .particles = false, .level = true });
}

#include "moc_CityVisitor.cpp"
