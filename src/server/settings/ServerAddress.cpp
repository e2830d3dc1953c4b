#include "ServerAddress.h"

#include "VexaServicesSetting.h"

QUrl ServerAddress(const QString &link)
{
    return QUrl(VexaServices::Setting().onlineUrl).resolved(QUrl(link));
}
