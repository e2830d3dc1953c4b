#include "ClanSettings.h"

#include "ClanObj.h"
#include "ClansManager.h"

#include "player/TimeManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr int LowestMinLevel = 50;
constexpr int defaultMinLvl = 5; // per step

Clan &Own()
{
    return *ClansManager::instance->clansData.my_clan_data;
}

}

void ClanSettings::OpenSettings()
{
    Panels::instance->OpenPanel(settingsPage);
    InitClanSettings();
}

void ClanSettings::OpenText(bool rules)
{
    if (editsRules != rules)
        unsent = QString();
    editsRules = rules;
    Panels::instance->OpenPopup(textPanel);
}

void ClanSettings::InitClanSettings()
{
    newMinLevel = Own().min_level;
    ShowSettings();
}

void ClanSettings::ShowSettings()
{
    const auto clans = ClansManager::instance;
    clans->own->Init(Own(), clans->PlaceOf(Own()));
    const AdminPermissions held = Own().Permissions();
    canOpenClose = held.canOpenClose == 1;
    canEditBio = held.canEditBio == 1;
    canChangeMinLevel = held.canChangeMinLevel == 1;
    canAcceptRequests = held.canAdminsAcceptRequests == 1;
}

bool ClanSettings::IsBlocked(const QString &control) const
{
    return blocked.value().split(u' ').contains(control);
}

// For ten seconds, even if the response comes earlier or later.
bool ClanSettings::Block(const QString &control)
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

// The local copy of the clan only changes once the server has confirmed it.
void ClanSettings::ChangeSetting(const QString &control, const Social::ClanAction &asked, const QString &what,
                                 Action then, Action unless)
{
    if (!Block(control))
        return;
    const auto clans = ClansManager::instance;
    clans->Do({ .asked = asked,
                .outcomes = { { what + u" update"_s,
                                {},
                                [this, clans, then] {
                                    then();
                                    if (clans->shown->isOwn)
                                        clans->shown->Init(Own(), clans->PlaceOf(Own()));
                                    ShowSettings();
                                } } },
                .quiet = true,
                .unless = unless });
}

void ClanSettings::EditClanBio(const QString &bio)
{
    Social::ClanAction asked = ClansManager::instance->Mine(u"change_bio"_s);
    asked.bio = bio;
    unsent = bio;
    Panels::instance->ClosePopup(textPanel);
    ChangeSetting(u"EditClanBio"_s, asked, u"bio"_s, [this, bio] {
        unsent = QString();
        Own().bio = bio;
    });
}

void ClanSettings::EditClanRules(const QString &rules)
{
    Social::ClanAction asked = ClansManager::instance->Mine(u"change_rules"_s);
    asked.rules = Clan::Encoded(rules);
    unsent = rules;
    Panels::instance->ClosePopup(textPanel);
    ChangeSetting(u"EditClanRules"_s, asked, u"rules"_s, [this, rules] {
        unsent = QString();
        Own().rules = rules;
    });
}

// The request only toggles the state, which another admin may have changed, so the clan is fetched again.
void ClanSettings::ChangeClanState()
{
    const bool opens = !Own().is_sub_active;
    ChangeSetting(u"ChangeClanState"_s, ClansManager::instance->Mine(u"change_clan_state"_s), u"state"_s,
                  [this, opens] {
                      Own().is_sub_active = opens;
                      StartTask(ClansManager::instance->Renew([this] { ShowSettings(); }));
                  });
}

void ClanSettings::IncreaseMinLevel()
{
    newMinLevel = newMinLevel + defaultMinLvl;
}

void ClanSettings::DecreaseMinLevel()
{
    newMinLevel = std::max(newMinLevel - defaultMinLvl, std::min(LowestMinLevel, Own().min_level));
}

void ClanSettings::ChangeMinLevel()
{
    Social::ClanAction asked = ClansManager::instance->Mine(u"change_min_level"_s);
    asked.min_level = newMinLevel;
    ChangeSetting(u"ChangeMinLevel"_s, asked, u"level"_s,
                  [level = asked.min_level] { Own().min_level = level; });
}

// --- permissions of the admins

// A request contains all permissions, so a second one before the response would revert the first.
void ClanSettings::ChangePermission(const QString &control, int AdminPermissions::*permission)
{
    if (changesPermission || IsBlocked(control))
        return;
    AdminPermissions wanted = Own().Permissions();
    wanted.*permission = wanted.*permission == 0;
    Social::ClanAction asked = ClansManager::instance->Mine(u"set_permission"_s);
    asked.permission = ToDocument(wanted);
    changesPermission = true;
    ChangeSetting(
        control, asked, u"permission"_s,
        [this, text = asked.permission] {
            changesPermission = false;
            Own().permissions = text;
        },
        [this] { changesPermission = false; });
}

void ClanSettings::ChangeOpenClosePermission()
{
    ChangePermission(u"ChangeOpenClosePermission"_s, &AdminPermissions::canOpenClose);
}

void ClanSettings::ChangeEditBioPermission()
{
    ChangePermission(u"ChangeEditBioPermission"_s, &AdminPermissions::canEditBio);
}

void ClanSettings::ChangeMinLevelPermission()
{
    ChangePermission(u"ChangeMinLevelPermission"_s, &AdminPermissions::canChangeMinLevel);
}

void ClanSettings::ChangeRequestPermission()
{
    ChangePermission(u"ChangeRequestPermission"_s, &AdminPermissions::canAdminsAcceptRequests);
}

#include "moc_ClanSettings.cpp"
