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

    Later { id: allClans; type: "ClansPage" }
    Later { id: oneClan; type: "ClanPage" }
    Later { id: newClan; type: "NewClanPage"; leaves: false }
    Later { id: clanTalk; type: "ClanChatPage"; leaves: false }
    Later { id: clanTalkRoom; type: "ClanVoicePage"; leaves: false }
    Later { id: settingsOfClan; type: "ClanSettingsPage"; leaves: false }
    Later { id: prizes; type: "ClanPrizesPage"; leaves: false }
    Later { id: bankPage; type: "SeasonBankPage"; leaves: false }
    Later { id: rulesOfClans; type: "ClansRulesPopup" }
    Later { id: rulesOfClan; type: "ClanRulesPopup" }
    Later { id: clanText; type: "ClanTextPopup" }
    Later { id: memberMenu; type: "ClanMemberSheet" }
    Later { id: memberReport; type: "MemberReportPopup" }
    Later { id: donation; type: "DonationPopup" }
    Later { id: donationThanks; type: "DonationThanks" }
    Later { id: bankPart; type: "SeasonBankPopup" }
    Later { id: warResult; type: "ClanWarPopup"; leaves: false }
}
