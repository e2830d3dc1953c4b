#include "ProfileReport.h"

#include "ProfileHelper.h"
#include "look/InputField.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

void ProfileReport::Open()
{
    Panels::instance->OpenPopup(panel);
    messageInputField->SetText({});
}

void ProfileReport::Send()
{
    const QString message = messageInputField->Text().trimmed();
    if (message.size() < minChar)
        return Panels::instance->ShowNotice(
            { u"Write at least 10 characters"_s, u"دست‌کم 10 حرف بنویس"_s });
    PopupManager::instance->Confirm(
        { u"Send this report?"_s, u"این گزارش را می‌فرستی؟"_s },
        [this, message] { StartTask(SendTo(ProfileHelper::Instance->clientId, message)); });
}

Task ProfileReport::SendTo(QString playerId, QString message)
{
    panel->SetActive(false);
    const auto profile = ProfileHelper::Instance;
    if (profile->isLocalPlayer)
        co_return;
    const bool sent = profile->IsBot() || co_await Ask<QString>(Social::ReportClient, u"profile"_s, playerId,
                                                                u"profile report"_s, message);
    Panels::instance->ShowNotice(sent ? Words{ u"Report sent"_s, u"گزارشت فرستاده شد"_s }
                                      : Words{ u"The report couldn't be sent"_s, u"گزارش فرستاده نشد"_s });
}

#include "moc_ProfileReport.cpp"
