#include "ClansManager.h"

#include "ClanObj.h"

#include "player/TimeManager.h"
#include "stage/Later.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int LowestMinLevel = 50;

}

void ClansManager::OpenSettings()
{
    Panels::instance->OpenPanel(settingsPage);
    InitClanSettings();
}

void ClansManager::OpenText(bool rules)
{
    editsRules = rules;
    Panels::instance->OpenPopup(textPanel);
}

void ClansManager::InitClanSettings()
{
    newMinLevel = OwnClan().min_level;
    ShowSettings();
}

void ClansManager::ShowSettings()
{
    own->Init(OwnClan(), PlaceOf(OwnClan()));
    const AdminPermissions held = OwnClan().Permissions();
    canOpenClose = held.canOpenClose == 1;
    canEditBio = held.canEditBio == 1;
    canChangeMinLevel = held.canChangeMinLevel == 1;
    canAcceptRequests = held.canAdminsAcceptRequests == 1;
}

bool ClansManager::IsBlocked(const QString &control) const
{
    return blocked.value().split(u' ').contains(control);
}

// Whatever the answer is, and whenever it comes.
bool ClansManager::Block(const QString &control)
{
    if (IsBlocked(control))
        return false;
    blocked = blocked.value() + u' ' + control;
    TimeManager::instance->AddTimer(
        { .timerName = control, .timerDuration = 10, .onComplete = [this, control] {
             QStringList left = blocked.value().split(u' ');
             left.removeAll(control);
             blocked = left.join(u' ');
         } });
    return true;
}

// The held clan changes once the server has changed its own.
void ClansManager::ChangeSetting(const QString &control, const Social::ClanAction &asked, const QString &what,
                                 Action then, Action unless)
{
    if (!Block(control))
        return;
    Do({ .asked = asked,
         .outcomes = { { what + u" update"_s,
                         {},
                         [this, then] {
                             then();
                             shown->Init(OwnClan(), PlaceOf(OwnClan()));
                             ShowSettings();
                         } } },
         .failure = { what + u" Update unSuccessful"_s, u"مشکلی رخ داد لطفا دوباره تلاش کنید"_s },
         .quiet = true,
         .unless = unless });
}

void ClansManager::EditClanBio(const QString &bio)
{
    Social::ClanAction asked = Mine(u"change_bio"_s);
    asked.bio = bio;
    Panels::instance->ClosePanel(textPanel);
    ChangeSetting(u"EditClanBio"_s, asked, u"bio"_s, [this, bio] { clansData.my_clan_data->bio = bio; });
}

void ClansManager::EditClanRules(const QString &rules)
{
    Social::ClanAction asked = Mine(u"change_rules"_s);
    asked.rules = Clan::Encoded(rules);
    Panels::instance->ClosePanel(textPanel);
    ChangeSetting(u"EditClanRules"_s, asked, u"rules"_s,
                  [this, rules] { clansData.my_clan_data->rules = rules; });
}

// The server turns it round, whatever it was: another admin may have done so, too.
void ClansManager::ChangeClanState()
{
    const bool opens = !OwnClan().is_sub_active;
    ChangeSetting(u"ChangeClanState"_s, Mine(u"change_clan_state"_s), u"state"_s, [this, opens] {
        clansData.my_clan_data->is_sub_active = opens;
        StartTask(Renew([this] { ShowSettings(); }));
    });
}

void ClansManager::IncreaseMinLevel()
{
    newMinLevel = newMinLevel + defaultMinLvl;
}

void ClansManager::DecreaseMinLevel()
{
    newMinLevel = std::max(newMinLevel - defaultMinLvl, std::min(LowestMinLevel, OwnClan().min_level));
}

void ClansManager::ChangeMinLevel()
{
    Social::ClanAction asked = Mine(u"change_min_level"_s);
    asked.min_level = newMinLevel;
    ChangeSetting(u"ChangeMinLevel"_s, asked, u"level"_s,
                  [this, level = asked.min_level] { clansData.my_clan_data->min_level = level; });
}

// --- what admins may do

// All of them travel together: one change has to be over before the next, or it would undo it.
void ClansManager::ChangePermission(const QString &control, Permission permission)
{
    if (changesPermission || IsBlocked(control))
        return;
    AdminPermissions wanted = OwnClan().Permissions();
    wanted.*permission = wanted.*permission == 0;
    Social::ClanAction asked = Mine(u"set_permission"_s);
    asked.permission = ToDocument(wanted);
    changesPermission = true;
    ChangeSetting(
        control, asked, u"permission"_s,
        [this, text = asked.permission] {
            changesPermission = false;
            clansData.my_clan_data->permissions = text;
        },
        [this] { changesPermission = false; });
}

void ClansManager::ChangeOpenClosePermission()
{
    ChangePermission(u"ChangeOpenClosePermission"_s, &AdminPermissions::canOpenClose);
}

void ClansManager::ChangeEditBioPermission()
{
    ChangePermission(u"ChangeEditBioPermission"_s, &AdminPermissions::canEditBio);
}

void ClansManager::ChangeMinLevelPermission()
{
    ChangePermission(u"ChangeMinLevelPermission"_s, &AdminPermissions::canChangeMinLevel);
}

void ClansManager::ChangeRequestPermission()
{
    ChangePermission(u"ChangeRequestPermission"_s, &AdminPermissions::canAdminsAcceptRequests);
}
