#pragma once

#include "RobotSkill.h"

#include "look/Caption.h"
#include "look/FetchedList.h"
#include "look/InputField.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/services/Files.h"
#include "platform/services/Preferences.h"
#include "player/account/SmsManager.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "shop/gift/GiftCard.h"
#include "social/chat/Chat.h"
#include "social/friends/FriendsManager.h"
#include "social/friends/UiFriendRequest.h"
#include "social/messages/NotifPanel.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

// What a robot does besides playing. Each command is a file "do" in its folder, such as "ask 12345678". It
// prints every change of its friends, private chat, notices and balance. Features add more: see RobotSkill.
class RobotLife {
public:
    QStringList Act()
    {
        const auto &ui = UIManager::instance;
        const bool waits = LoadingPanelHelper::instance->ActiveSelf() || ui->wonPanel->ActiveSelf() ||
                           ui->lostPanel->ActiveSelf(); // a player has to wait, too
        if (const auto wish = waits ? std::nullopt : Files::Read(QStringLiteral("do"))) {
            Files::Remove(QStringLiteral("do"));
            const QString text = QString::fromUtf8(*wish).trimmed();
            const QString what = text.section(u' ', 0, 0), with = text.section(u' ', 1);
            if (!RobotSkill::Act(what, with))
                Do(what, with);
        }
        QStringList news;
        for (const QString &now : Seen()) {
            if (!seen.contains(now))
                news += now;
        }
        seen = Seen();
        return news;
    }

private:
    static QStringList Seen()
    {
        const auto &friends = FriendsManager::instance;
        QStringList held, asking, heard;
        for (const Friend &each : friends->friendsData)
            held += each.client_id + (QStringLiteral("*").first(each.IsFavorite()));
        for (const Friend &each : friends->friendsRequest)
            asking += each.client_id;
        for (const MessageData &each : friends->chat->GetMessageData(GlobalChatType::Private))
            heard += each.text;
        QStringList told{ QStringLiteral("number ") + Preferences::Text(QStringLiteral("client_id")),
                          QStringLiteral("tickets %1").arg(int(GameManager::instance->Ticket)),
                          QStringLiteral("friends ") + held.join(u' ') + u'.',
                          QStringLiteral("asked by ") + asking.join(u' ') + u'.',
                          QStringLiteral("talk ") + heard.join(u'|') + u'.',
                          QStringLiteral("phone ") + GameManager::instance->RegisteredNumber(),
                          QStringLiteral("account %1").arg(int(SmsManager::instance->step.value())) };
        if (NotifPanel::instance->ActiveSelf())
            told += QStringLiteral("notice ") + NotifPanel::instance->faMsg->Text();
        if (VexaNetworkRealTimePlexo::VexaNetworkRealTime::InRoom())
            told +=
                QStringLiteral("room ") + VexaNetworkRealTimePlexo::VexaNetworkRealTime::CurrentRoom()->Id();
        if (PopupManager::instance->IsOpen())
            told += QStringLiteral("question");
        if (friends->picker->ActiveSelf() && !friends->pickerList->FindAll<UiFriendRequest>().empty())
            told += QStringLiteral("choice");
        for (const RobotSkill *each : RobotSkill::all)
            told += each->see();
        return told;
    }

    static void Do(const QString &what, const QString &with)
    {
        const auto &friends = FriendsManager::instance;
        const auto &account = SmsManager::instance;
        const auto chosen = [&] { return friends->pickerList->FindAll<UiFriendRequest>().at(0); };
        if (what == u"ask") {
            friends->Open();
            friends->input->SetText(with);
            friends->SendRequest();
        } else if (what == u"home") {
            Panels::instance->OpenPanel(Panels::instance->mainMenu);
        } else if (what == u"friends") {
            friends->getFriends = false;
            friends->SetFriendsProfile();
        } else if (what == u"pick") {
            friends->SetFriendWatingList();
        } else if (what == u"invite") {
            chosen()->SendMapNotif();
        } else if (what == u"give") {
            GiftCard::Instance->lastCode = with;
            chosen()->SendGift();
        } else if (what == u"talk") {
            friends->OpenChat(with, with);
        } else if (what == u"write") {
            friends->chat->inputText = with;
            friends->chat->SendMsg();
        } else if (what == u"yes") {
            NotifPanel::instance->OnSubmit(true);
        } else if (what == u"sure") {
            PopupManager::instance->OnSubmit(true);
        } else if (what == u"phone") {
            account->Open();
            account->phoneNumberInput->SetText(with);
            account->SubmitPhoneNumber();
        } else if (what == u"recover") {
            account->RecoverAccount();
        } else if (what == u"code") {
            account->codeNumberInput->SetText(with);
            account->SubmitCode();
        } else {
            friends->Act(what, with); // "accept", "favorite", "delete"
        }
    }

    QStringList seen;
};
