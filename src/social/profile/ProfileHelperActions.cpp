#include "ProfileHelper.h"

#include "look/InputField.h"
#include "player/BasePlayer.h"
#include "player/FriendRequest.h"
#include "server/api/Ask.h"
#include "server/api/MessageOperations.h"
#include "stage/Later.h"
#include "stage/Panels.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

void ShowNotice(const Words &words)
{
    Panels::instance->ShowNotice(words);
}

const Words Reported{ u"Profile Report Success"_s, u"گزارش پروفایل ارسال شد"_s };

}

void ProfileHelper::SendFriendRequest()
{
    if (!FriendRequest::IsAllowed())
        return;
    if (isYourFriend)
        return ShowNotice(FriendRequest::SentBefore);
    if (!isLocalPlayer)
        StartTask(FriendRequest::Send(clientId));
}

void ProfileHelper::OpenReportPanel()
{
    Panels::instance->OpenPopup(reportPanel);
    messageInputField->SetText({});
}

void ProfileHelper::OnClickReportBtn()
{
    const QString message = messageInputField->Text().trimmed();
    if (message.size() < minChar)
        return ShowNotice(
            { u"You Have To Use More Than 9 Characters"_s, u"شما باید بیشتر از 9 حرف استفاده کنید"_s });
    PopupManager::instance->CreatePopup(
        { u"Are You Sure About Sending This Report"_s, u"آیا از ارسال گزارش مطمئن هستید"_s },
        PopupManager::Question, [this, message](bool yes) {
            if (yes)
                StartTask(ReportUser(clientId, message));
        });
}

Task ProfileHelper::ReportUser(QString playerId, QString message)
{
    reportPanel->SetActive(false);
    if (isLocalPlayer)
        co_return;
    const bool sent = IsBot() || co_await Ask<QString>(Social::ReportClient, u"profile"_s, playerId,
                                                       u"profile report"_s, message);
    ShowNotice(sent ? Reported : Words{ u"User Report Send Fail"_s, u"ارتباط با سرور انجام نشد"_s });
}

void ProfileHelper::ChatBtn()
{
    ShowNotice({ u"Coming soon."_s, u"این ویژگی به زودی اضافه خواهد شد."_s });
}
