import QtQuick
import Tavirel

// The clans.
Feature {
    anchors.fill: parent
    shortcuts: [toClans]

    FeatureButton {
        id: toClans
        en: "Clans"; fa: "اکیپ‌ها"
        icon: "clan"; locked: clans.clanLock
        onClicked: clans.GetClans()
    }

    ClansManager {
        id: clans
        shown: shownClan; own: ownClan; chat: clanChat
        clansPage: allClans; clanPage: oneClan; newClanPage: newClan; chatPage: clanTalk
        clansRulePanel: rulesOfClans; clanRulePanel: rulesOfClan; adminPanel: memberMenu
    }
    ClanSettings { id: clanSettings; settingsPage: settingsOfClan; textPanel: clanText }
    WarReports { id: warReports; reportPanel: memberReport }
    ClanShop { id: clanShop; donatePanel: donation; donateAnimationPanel: donationThanks }
    ClanSeason { id: season; clanSeasonRewardPanel: prizes }
    ClanSeasonBank { id: bank; clanSeasonBankPanel: bankPage; clanSeasonBankRewardPanel: bankPart }
    ClanObj { id: shownClan }
    ClanObj { id: ownClan }
    ClanObj { id: theirClan }
    ClanWar { id: war; panel: warResult; theirs: theirClan }
    Chat { id: clanChat; chatType: Chat.Clan }
    ClanVoice { id: clanVoice; voicePanel: clanTalkRoom }

    LazyScreen { id: allClans; type: "ClansPage" }
    LazyScreen { id: oneClan; type: "ClanPage" }
    LazyScreen { id: newClan; type: "NewClanPage"; leaves: false }
    LazyScreen { id: clanTalk; type: "ClanChatPage"; leaves: false }
    LazyScreen { id: clanTalkRoom; type: "ClanVoicePage"; leaves: false }
    LazyScreen { id: settingsOfClan; type: "ClanSettingsPage"; leaves: false }
    LazyScreen { id: prizes; type: "ClanPrizesPage"; leaves: false }
    LazyScreen { id: bankPage; type: "SeasonBankPage"; leaves: false }
    LazyScreen { id: rulesOfClans; type: "ClansRulesPopup" }
    LazyScreen { id: rulesOfClan; type: "ClanRulesPopup" }
    LazyScreen { id: clanText; type: "ClanTextPopup" }
    LazyScreen { id: memberMenu; type: "ClanMemberSheet" }
    LazyScreen { id: memberReport; type: "MemberReportPopup" }
    LazyScreen { id: donation; type: "DonationPopup" }
    LazyScreen { id: donationThanks; type: "DonationThanks" }
    LazyScreen { id: bankPart; type: "SeasonBankPopup" }
    LazyScreen { id: warResult; type: "ClanWarPopup"; leaves: false }
}
