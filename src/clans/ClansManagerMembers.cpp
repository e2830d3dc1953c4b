#include "ClansManager.h"

#include "ClanMemberObj.h"

#include "core/store/PlayerData.h"
#include "look/InputField.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "server/api/IdempotencyKey.h"
#include "shop/GamePrice.h"
#include "social/chat/ChatManager.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

const Words NotInSeason{ u"This isn't possible during the season"_s,
                         u"این کار در طول فصل نمی‌شود"_s };
const Words IsClosed{ u"The clan doesn't accept new members"_s,
                      u"این اکیپ عضو تازه نمی‌گیرد"_s };
const Words WantsMore{ u"This clan wants a higher level by now"_s,
                       u"این اکیپ حالا سطح بالاتری می‌خواهد"_s };
const Words IsFull{ u"The clan is full"_s, u"این اکیپ پر است"_s };
const Words NoName{ u"Choose a name for the clan"_s, u"نامی برای اکیپ انتخاب کن"_s };

Words FromLevel(int level)
{
    return { u"Minimum level to join: %1"_s.arg(level), u"سطح لازم برای عضویت: %1"_s.arg(level) };
}

}

// --- creating a clan

void ClansManager::CreateClanPanel()
{
    GetClanRules([this] {
        Panels::instance->OpenPanel(newClanPage);
        Panels::instance->OpenPopup(clansRulePanel);
    });
}

void ClansManager::SelectFlag(int index)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::selectItem);
    flagSelected = index;
}

void ClansManager::CreateClan()
{
    const auto ui = Panels::instance;
    if (inputField->Text().isEmpty())
        return ui->OpenErrorPanel(NoName);
    if (!OwnPlayer::instance->CheckCanPayTicketPrice(Clan_Price(), true))
        return;
    Social::ClanAction asked{ .action = u"create"_s, .clan_id = PlayerData::OwnId() };
    asked.clan_name = inputField->Text();
    asked.flag_index = flagSelected;
    Do({ .question = { u"Create this clan for %1 tickets?"_s.arg(Clan_Price()),
                       u"این اکیپ را با %1 بلیت می‌سازی؟"_s.arg(Clan_Price()) },
         .asked = asked,
         .outcomes = { { u"clan created"_s,
                         { u"Clan created!"_s, u"اکیپت ساخته شد"_s },
                         [this] { Found(); } },
                       { u"you create a clan before"_s,
                         { u"You can't create more than one clan"_s,
                           u"فقط یک اکیپ می‌توانی بسازی"_s } },
                       { u"duplicate name"_s,
                         { u"Another clan has this name, choose a different one"_s,
                           u"این نام را اکیپ دیگری دارد، نام دیگری بگذار"_s } },
                       { u"create close"_s, NotInSeason },
                       { u"no name"_s, NoName } },
         .once = u"create"_s });
}

void ClansManager::Found()
{
    inputField->SetText({});
    PayForClan();
    GetClans(true, false);
}

// If the answer to the founding was lost, asks for it again: the clan still has to be paid for, and when the
// player has left it, that answer would be taken for the one to his next founding.
void ClansManager::SettleFounding()
{
    const QString founding = u"create"_s;
    if (IdempotencyKey::IsOpen(u"clan "_s + founding))
        Do({ .asked = { .action = founding, .clan_id = PlayerData::OwnId() },
             .outcomes = { { u"clan created"_s, {}, [this] { PayForClan(); } } },
             .failure = {},
             .once = founding,
             .quiet = true });
}

void ClansManager::PayForClan()
{
    GamePrice{ Clan_Price(), true }.Pay(u"CreateClan"_s, u"Clan"_s, u"Create"_s);
    OwnPlayer::instance->SaveOnline();
}

// --- joining a clan

void ClansManager::SendJoinRequest()
{
    const auto ui = Panels::instance;
    const int level = selectedClan.min_level;
    if (HasClan())
        ui->OpenErrorPanel({ u"You already have a clan"_s, u"از قبل عضو یک اکیپ هستی"_s });
    else if (!selectedClan.is_sub_active)
        ui->OpenErrorPanel(IsClosed);
    else if (OwnPlayer::instance->Level < level)
        ui->OpenErrorPanel(FromLevel(level));
    else {
        isClanRulesInJoin = true;
        ui->OpenPopup(clanRulePanel);
    }
}

void ClansManager::showClanRules()
{
    isClanRulesInJoin = false;
    Panels::instance->OpenPopup(clanRulePanel);
}

void ClansManager::SubmitClanRule()
{
    Panels::instance->ClosePopup(clanRulePanel);
    if (isClanRulesInJoin)
        AskToJoin();
    isClanRulesInJoin = false;
}

void ClansManager::AskToJoin()
{
    Social::ClanAction asked = About(u"send_invite"_s, Preferences::Text(u"name"_s));
    asked.clan_id = PlayerData::OwnId();
    asked.clan_name = selectedClan.clan_id;
    asked.send_admins = selectedClan.Permissions().canAdminsAcceptRequests;
    Do({ .question = { u"Ask to join this clan?"_s, u"درخواست عضویت می‌فرستی؟"_s },
         .asked = asked,
         .outcomes = { { u"send"_s,
                         { u"Request sent"_s, u"درخواستت برای مدیر اکیپ فرستاده شد"_s },
                         [this] { hasAsked = true; } },
                       { u"closed"_s, IsClosed },
                       { u"level"_s, WantsMore } } });
}

// The request may be old: the player may have left his clan, or it may be full.
void ClansManager::SubscribeClient(const QString &id)
{
    GetClans(true, false, [this, id] {
        const Clan &clan = OwnClan();
        if (!HasClan())
            Panels::instance->OpenErrorPanel(Phrase::WentWrong);
        else if (clan.members_cap <= int(clan.members_data.size()))
            Panels::instance->OpenErrorPanel(IsFull);
        else
            AcceptClient(id);
    });
}

void ClansManager::AcceptClient(const QString &id)
{
    Social::ClanAction asked = About(u"sub_member"_s, id);
    asked.clan_id = OwnClan().clan_id;
    Do({ .asked = asked,
         .outcomes = { { u"clan joined"_s,
                         { u"The player has joined your clan"_s, u"این بازیکن عضو اکیپت شد"_s },
                         [this] { GetClans(true, false); } },
                       { u"you have a clan"_s,
                         { u"The player has already joined a clan"_s, u"این بازیکن قبلاً عضو اکیپی شده"_s } },
                       { u"sub close"_s, NotInSeason },
                       { u"full"_s, IsFull } } });
}

// --- leaving a clan

void ClansManager::OpenMenu(const ClanMemberObj &member)
{
    selectedMember = member.data;
    mayReport = isCreator || ChatManager::instance->IsChatAdmin();
    Panels::instance->OpenPopup(adminPanel);
    chosenMember->Init(member.info, member.data);
}

void ClansManager::Kick()
{
    Panels::instance->ClosePopup(adminPanel);
    Social::ClanAction asked = About(u"remove_member"_s, selectedMember.client_id);
    asked.clan_id = OwnClan().clan_id;
    Do({ .question = { u"Remove this player from the clan?"_s,
                       u"این بازیکن را از اکیپ اخراج می‌کنی؟"_s },
         .asked = asked,
         .outcomes = { { u"leave clan"_s,
                         { u"The player has been removed"_s, u"بازیکن اخراج شد"_s },
                         [this] { GetClans(true, true); } },
                       { u"remove close"_s, NotInSeason } } });
}

void ClansManager::LeaveClan()
{
    const ClanDeed leave{
        .question = { u"You'll be in no clan then. Leave anyway?"_s,
                      u"آن‌وقت عضو هیچ اکیپی نیستی. باز هم می‌روی؟"_s },
        .asked = Mine(u"remove_member"_s),
        .outcomes = { { u"leave clan"_s,
                        { u"You have left the clan"_s, u"از اکیپ خارج شدی"_s },
                        [this] { HasLeft(); } },
                      { u"remove close"_s, NotInSeason } }
    };
    PopupManager::instance->Confirm({ u"Leave the clan?"_s, u"از اکیپ خارج می‌شوی؟"_s },
                                    [this, leave] { Do(leave); });
}

void ClansManager::HasLeft()
{
    // Otherwise, the lost response of an earlier request could answer the next one to create a clan.
    IdempotencyKey(u"clan create"_s).Release();
    clansData.start();
    InitChat();
    GetClans(true, false);
}

// Sends one per second.
Task ClansManager::SendMessageToClanFriends(QString title, QString message)
{
    for (size_t i = 0; i < OwnClan().members_expose_data.size(); ++i) {
        const ClanMember &member = OwnClan().members_expose_data[i];
        VexaNetworkNotificationManager::SendNotif({ .friendId = u"none"_s,
                                                    .title = title,
                                                    .message = message,
                                                    .type = NotifType::online,
                                                    .vnnToken = member.vnn_token,
                                                    .fcmToken = member.fcm_token_new });
        co_await Seconds(1);
    }
}

// --- roles

bool ClansManager::IsAdmin(const Clan &clan, const QString &id)
{
    const MemberData *member = clan.Member(id);
    return member && member->is_admin;
}

bool ClansManager::IsCreator(const Clan &clan, const QString &id)
{
    const MemberData *member = clan.Member(id);
    return member && member->is_creator;
}

void ClansManager::ChangeRole(const QString &action, const QString &word, const Words &question,
                              const Words &toast)
{
    Panels::instance->ClosePopup(adminPanel);
    Do({ .question = question,
         .asked = About(action, selectedMember.client_id),
         .outcomes = { { word, toast, [this] { GetClans(true, true); } } } });
}

void ClansManager::EnableAdmin()
{
    ChangeRole(u"admin"_s, u"admin"_s,
               { u"Make this player an admin?"_s, u"این بازیکن را مدیر می‌کنی؟"_s },
               { u"The player is an admin now"_s, u"حالا مدیر اکیپ است"_s });
}

void ClansManager::DisableAdmin()
{
    ChangeRole(u"remove_admin"_s, u"remove"_s,
               { u"Should this player no longer be an admin?"_s, u"این بازیکن دیگر مدیر نباشد؟"_s },
               { u"The player is a normal member now"_s, u"حالا یک عضو معمولی است"_s });
}

void ClansManager::EnableDuelPermision()
{
    ChangeRole(u"dueller"_s, u"dueller"_s,
               { u"Make this player a fighter in clan wars?"_s,
                 u"این بازیکن را جنگجو می‌کنی؟"_s },
               { u"The player is a fighter now"_s, u"حالا جنگجوی اکیپ است"_s });
}

void ClansManager::DisableDuelPermision()
{
    ChangeRole(u"remove_dueller"_s, u"remove_dueller"_s,
               { u"Should this player no longer be a fighter?"_s, u"این بازیکن دیگر جنگجو نباشد؟"_s },
               { u"The player is no longer a fighter"_s, u"دیگر جنگجوی اکیپ نیست"_s });
}
