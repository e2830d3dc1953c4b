#include "MailUtil.h"

#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Device.h"
#include "platform/services/OpenUrl.h"
#include "player/OwnPlayer.h"

using namespace Qt::StringLiterals;

// Leaves out the device's id, because it serves as its password.
void MailUtil::SendContactUsMail()
{
    const QString support = OwnPlayer::SupportMail();
    if (support.isEmpty())
        return qWarning("Support Mail is Empty!");
    const Device::Facts device = Device::About();
    SendMail(support, LanguageManager::Choose(u"Message to support"_s, u"پیام به پشتیبانی"_s),
             u"\r\n\r\n\r\n"_s + QString(40, u'-') +
                 u"\r\nDevice: %1\r\nOperationSystem: %2\r\nVersion: %3\r\nPlayerID: %4\r\n"_s.arg(
                     device.model, device.system, AppInfo::Version(), PlayerData::OwnId()));
}

void MailUtil::SendMail(const QString &recipient, const QString &subject, const QString &body)
{
    const auto escaped = [](const QString &text) {
        return QString::fromLatin1(QUrl::toPercentEncoding(text));
    };
    OpenUrl::Open(
        QUrl(u"mailto:"_s + recipient + u"?subject="_s + escaped(subject) + u"&body="_s + escaped(body)));
}
