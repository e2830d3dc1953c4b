#include "ChatLooks.h"
#include "Screens.h"

#include "ads/LoadBanner.h"
#include "clans/ClanMemberObj.h"
#include "clans/ClanObj.h"
#include "clans/ClanSeason.h"
#include "clans/ClanSeasonBank.h"
#include "clans/ClanSettings.h"
#include "clans/ClanShop.h"
#include "clans/ClanWar.h"
#include "clans/ClansManager.h"
#include "clans/SlideShow.h"
#include "clans/WarReports.h"
#include "clans/voice/ClanVoice.h"
#include "clans/voice/ClanVoiceMember.h"
#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "hokm/rooms/RoomOnlinePlayer.h"
#include "look/FetchedList.h"
#include "net/services/chat/ChatMessages.h"
#include "platform/Clock.h"
#include "platform/Scenes.h"
#include "platform/ui/RawImage.h"
#include "player/BasePlayer.h"
#include "shell/main/UIManager.h"
#include "social/chat/Chat.h"
#include "social/chat/ChatManager.h"
#include "stage/LazyScreen.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

QString Text(const char *en, const char *fa)
{
    return LanguageManager::Choose(QString::fromUtf8(en), QString::fromUtf8(fa));
}

Clan Make(int id, const char *en, const char *fa, int score, int members, int level)
{
    return { .clan_id = QString::number(id),
             .name = Text(en, fa),
             .level = level,
             .score = score,
             .war_limit = 2,
             .min_level = 20,
             .is_sub_active = true,
             .bio = Text("We sing while we play", "با آواز بازی می‌کنیم"),
             .members_cap = 30,
             .donate = 1240,
             .donate_max = 2000,
             .border_index = level / 3,
             .flag_index = id % 8,
             .member_count = members };
}

void Open()
{
    Scenes::Load("MainGame");
    TestProgram::Step(60);
    const auto clans = ClansManager::instance;
    const auto season = ClanSeason::instance;
    season->seasonName = u"Season of roses_فصل گل سرخ"_s;
    season->firstPrize = 100'000;
    season->clanSeasons.start_date = Clock::Now().toSecsSinceEpoch() - 86400;
    season->clanSeasons.end_date = season->clanSeasons.start_date + 4 * 86400 + 14700;
    clans->clansData.clans_data = { Make(2, "Sun of Yazd", "خورشید یزد", 18420, 30, 14),
                                    Make(4, "The Shah's Court", "دربار شاه", 15260, 29, 12),
                                    Make(3, "Night of Kashan", "شب کاشان", 13905, 30, 11),
                                    Make(8, "The Nightingales", "بلبل‌ها", 12840, 4, 7),
                                    Make(6, "Thunder", "آذرخش", 11377, 18, 8) };
    Clan own = clans->clansData.clans_data[3];
    const char *const names[][2] = {
        { "Nasim", "نسیم" }, { "Siavash", "سیاوش" }, { "You", "تو" }, { "Taraneh", "ترانه" }
    };
    for (int i = 0; i < 4; ++i) {
        own.members_expose_data.push_back({ .name = Text(names[i][0], names[i][1]),
                                            .avatar = QString::number(3 + i * 7),
                                            .boarder = u"30"_s });
        own.members_data.push_back({ .client_id = i == 0 ? PlayerData::OwnId() : QString::number(i),
                                     .clan_id = own.clan_id,
                                     .donate = 1240 - i * 300,
                                     .is_admin = i == 1,
                                     .is_creator = i == 0,
                                     .is_dueller = i < 3,
                                     .score = 900 - i * 200,
                                     .war_count = 9 - i });
    }
    const qint64 now = Clock::Now().toSecsSinceEpoch();
    for (int i = 0; i < 6; ++i)
        own.stones.push_back({ .stone_index = i,
                               .donate = i * 90,
                               .base_price = 500,
                               .end_date = i == 1 ? now + 11520 : 0,
                               .chosen = i == 3,
                               .min_stone_lvl = i == 5 ? 9 : 0 });
    clans->clansData.my_clan_data = own;
    clans->isCreator = true;
    clans->hasChat = true;
}

}

SCREEN(Clans)
{
    Open();
    ClansManager::instance->ShowClans();
    TestProgram::Step(30);
}

SCREEN(Clan)
{
    Open();
    ClansManager::instance->ShowMyClan();
    TestProgram::Step(30);
}

SCREEN(ClanChat)
{
    Open();
    const auto clans = ClansManager::instance;
    ChatManager::instance->chatConfigs = { { ChatConfigType::Clans, ChatVisibility::Normal } };
    clans->chat->channelName = u"8-chat"_s;
    clans->OpenChat();
    clans->chat->CheckGates();
    const struct {
        QString sender, name, text;
        int avatar;
    } lines[] = {
        { u"1"_s, Text("Siavash", "سیاوش"),
          Text("Three more tickets, and our stone works again!",
               "سه بلیت دیگر، و سنگمان دوباره کار می‌کند!"),
          10 },
        { u""_s, u""_s, Text("Here they are", "بفرمایید"), 3 },
        { u"3"_s, Text("Taraneh", "ترانه"), u"ممنون! Duel at 21:30? 💪"_s, 24 },
        { u"2"_s, Text("Laleh", "لاله"), Text("I am in.", "من هستم."), 17 },
    };
    int number = 0;
    for (const auto &line : lines) {
        VexaNetworkChatPlexo::ChannelMessage message;
        message.MessageId = QString::number(++number);
        message.ChannelName = clans->chat->channelName;
        message.SenderId = line.sender;
        message.Message = line.text;
        message.CreateAt = QDateTime::fromSecsSinceEpoch(1'790'000'000 + number * 60);
        message.Properties =
            ChatLooks(line.name, line.avatar * 2, line.avatar, { { u"channelName"_s, message.ChannelName } });
        clans->chat->RecieveMsg(message, true);
    }
    TestProgram::Step(40);
}

SCREEN(ClanAbout)
{
    Open();
    ClansManager::instance->ShowMyClan();
    TestProgram::Step(3);
    ClansManager::instance->clanPage->Screen()->setProperty("tab", 1);
    TestProgram::Step(30);
}

SCREEN(ClanVoice)
{
    Open();
    const auto voice = ClanVoice::instance;
    const Clan &clan = ClansManager::instance->OwnClan();
    voice->isConnectedBefore = true;
    UIManager::instance->OpenPanel(voice->voicePanel);
    for (size_t i = 0; i < clan.members_data.size(); ++i) {
        const auto row = SceneObject::Instantiate<ClanVoiceMember>(voice->memberRow, voice->membersGrid);
        row->Init(clan.members_expose_data[i], clan.members_data[i]);
        row->speaks = i == 1;
        row->isMuted = i == 2;
        row->hasPermission = i != 3;
    }
    voice->voiceBtnParent = true;
    voice->onVoice = true;
    TestProgram::Step(50);
}

SCREEN(ClanFounding)
{
    Open();
    UIManager::instance->OpenPanel(ClansManager::instance->newClanPage);
    TestProgram::Step(30);
}

SCREEN(ClanSettings)
{
    Open();
    ClanSettings::instance->OpenSettings();
    TestProgram::Step(30);
}

SCREEN(ClanDonation)
{
    Open();
    ClansManager::instance->ShowMyClan();
    UIManager::instance->OpenPopup(ClanShop::instance->donatePanel);
    ClanShop::instance->donate = 50;
    TestProgram::Step(30);
}

namespace {

ClanWar &ShowWar(bool won, int points, int theirPoints, int exp, int place)
{
    Open();
    const auto clans = ClansManager::instance;
    ClanSettings::instance->InitClanSettings();
    ClanWar &war = *ClanWar::instance;
    war.theirs->Init(clans->clansData.clans_data[4], 0);
    war.won = won;
    war.counted = true;
    war.points = points;
    war.theirPoints = theirPoints;
    war.exp = exp;
    war.place = place;
    UIManager::instance->OpenPopup(war.panel);
    war.fighter->PlayerSetup(PlayerLook::Of({ .Name = Text("Nasim", "نسیم"), .Border = 30, .Avatar = 3 }),
                             {});
    war.rival->PlayerSetup(PlayerLook::Of({ .Name = Text("Kian", "کیان"), .Border = 30, .Avatar = 12 }), {});
    return war;
}

}

SCREEN(ClanWarWon)
{
    ClanWar &war = ShowWar(true, 7, 4, 200, 3);
    war.climbs = true;
    war.tickets = 1500;
    war.cups = 30;
    TestProgram::Step(60);
}

SCREEN(ClanWarLost)
{
    ShowWar(false, 2, 7, 20, 4);
    TestProgram::Step(60);
}

SCREEN(ClanHonour)
{
    Open();
    ClansManager::instance->clansData.my_clan_data->expose_data = u"{\"chamber_cups\":[6,5,4,6]}"_s;
    ClansManager::instance->ShowMyClan();
    ClansManager::instance->OpenClanChamberOfHonorPanel();
    TestProgram::Step(30);
}

SCREEN(ClanPrizes)
{
    Open();
    const auto season = ClanSeason::instance;
    season->clanSeasons.rewards = { { .coin = 100'000, .gem = 500, .cup = 6 },
                                    { .coin = 60'000, .gem = 300, .cup = 5 },
                                    { .coin = 25'000, .gem = 120 } };
    season->OpenBanner();
    TestProgram::Step(30);
}

SCREEN(ClansNone)
{
    Open();
    ClansManager::instance->clansData = {};
    ClansManager::instance->clansData.start();
    ClansManager::instance->ShowClans();
    TestProgram::Step(30);
}

SCREEN(ClanBank)
{
    Open();
    const auto bank = ClanSeasonBank::instance;
    bank->Load({ .coin = 100'000, .gem = 501 });
    bank->ShowClanSeasonBank();
    TestProgram::Step(30);
}

SCREEN(ClanLeaving)
{
    Open();
    ClansManager::instance->ShowMyClan();
    ClansManager::instance->LeaveClan();
    TestProgram::Step(30);
}

SCREEN(ClanLeavingForGood)
{
    Open();
    ClansManager::instance->ShowMyClan();
    ClansManager::instance->LeaveClan();
    PopupManager::instance->OnSubmit(true);
    TestProgram::Step(30);
}

SCREEN(ClanMember)
{
    Open();
    const auto clans = ClansManager::instance;
    clans->ShowMyClan();
    TestProgram::Step(3);
    clans->membersGrid->FindAll<ClanMemberObj>().at(1)->ShowMenu();
    TestProgram::Step(30);
}

SCREEN(ClanReport)
{
    Open();
    const auto clans = ClansManager::instance;
    const Clan own = clans->OwnClan();
    clans->ShowMyClan();
    clans->selectedMember = own.members_data[1];
    UIManager::instance->OpenPopup(WarReports::instance->reportPanel);
    WarReports::instance->reported->Init(own.members_expose_data[1], own.members_data[1]);
    const auto war = [&](int points, const char *en, const char *fa, const char *clan, int theirs) {
        return WarsPlayer{ .p1 = Text("Siavash", "سیاوش"),
                           .p1_id = u"1"_s,
                           .p1_clan_id = own.clan_id,
                           .p1_score = points,
                           .p2 = Text(en, fa),
                           .p2_id = u"9"_s,
                           .p2_clan_id = QString::fromLatin1(clan),
                           .p2_score = theirs };
    };
    WarReports::instance->InitMemberReport(
        { .final_score = 90,
          .lose_count = 1,
          .results = { u"Booster"_s, u"Win"_s, u"Mercy"_s },
          .wars_players = { war(3, "Kian", "کیان", "6", 1), war(3, "Mahsa", "مهسا", "2", 2),
                            war(0, "Bahram the Great", "بهرام گور بزرگ", "4", 3) },
          .win_count = 2 });
    TestProgram::Step(30);
}

SCREEN(ClanReportEmpty)
{
    Open();
    const auto clans = ClansManager::instance;
    const Clan own = clans->OwnClan();
    clans->ShowMyClan();
    UIManager::instance->OpenPopup(WarReports::instance->reportPanel);
    WarReports::instance->reported->Init(own.members_expose_data[2], own.members_data[2]);
    WarReports::instance->InitMemberReport({});
    TestProgram::Step(30);
}

SCREEN(ClanOfOthers)
{
    Open();
    const auto clans = ClansManager::instance;
    Clan other = clans->OwnClan();
    clans->clansData.start();
    other.clan_id = u"2"_s;
    clans->InitChat();
    clans->SelectClan(other, false, false);
    TestProgram::Step(30);
}

SCREEN(ClanRules)
{
    Open();
    const auto clans = ClansManager::instance;
    Clan other = clans->OwnClan();
    clans->clansData.start();
    clans->InitChat();
    other.rules =
        Text("1. Give 100 tickets a week.@$$@2. Be kind in the chat.@$$@3. Who is away for a month has to "
             "make room for others.",
             "۱. هر هفته ۱۰۰ بلیت هدیه بده.@$$@۲. در گفتگو مهربان باش.@$$@۳. هر کس یک ماه نیاید، جایش را به "
             "دیگران می‌دهد.");
    clans->SelectClan(other, false, false);
    clans->isClanRulesInJoin = true;
    UIManager::instance->OpenPopup(clans->clanRulePanel);
    TestProgram::Step(30);
}

SCREEN(ClansRules)
{
    Open();
    const auto clans = ClansManager::instance;
    clans->clansRule =
        u"۱. هر کس می‌تواند عضو یک اکیپ باشد.\n۲. اعضا برای سطح و "
        u"سنگ‌های "
        u"اکیپ "
        u"بلیت "
        u"هدیه "
        u"می‌دهند.\n\n"
        "1. A player belongs to one clan.\n2. The members give tickets for the clan's level and its "
        "stones."_s;
    clans->ShowClans();
    clans->OpenClansRulePanel();
    TestProgram::Step(30);
}

SCREEN(ClanText)
{
    Open();
    ClanSettings::instance->OpenSettings();
    ClanSettings::instance->OpenText(false);
    TestProgram::Step(30);
}

SCREEN(ClanThanks)
{
    Open();
    ClansManager::instance->ShowMyClan();
    UIManager::instance->OpenPopup(ClanShop::instance->donateAnimationPanel);
    TestProgram::Step(60);
}

SCREEN(ClanBankPart)
{
    Open();
    const auto bank = ClanSeasonBank::instance;
    bank->Load({ .coin = 100'000, .gem = 501 });
    bank->ShowClanSeasonBank();
    TestProgram::Step(3);
    bank->SelectClanSeasonBankMember(u"1"_s);
    bank->DecreaseCoinReward();
    TestProgram::Step(30);
}

SCREEN(ClansNews)
{
    Open();
    const auto season = ClanSeason::instance;
    season->clanSeasons.slider.resize(3);
    ClansManager::instance->ShowClans();
    const auto banner = qobject_cast<LoadBanner *>(season->bannerSlideShow->images.at(1).OrNull());
    banner->photo.Do([](RawImage &photo) { photo.Show(Sprite(u"maps/shiraz"_s)); });
    TestProgram::Step(3);
    season->bannerSlideShow->grid->SetPosition(season->bannerSlideShow->grid->Position() - QVector2D(720, 0));
    TestProgram::Step(30);
}
