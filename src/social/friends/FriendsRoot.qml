import QtQuick
import Tavirel

// Friends, messages, notifications and invitations.
Feature {
    shortcuts: [toFriends, toInbox]
    passingShortcuts: [toReferral]

    FeatureButton {
        id: toFriends
        en: "Friends"; fa: "دوستان"
        icon: "friends"; badge: friends.newRequest + friends.newMessage || ""
        onClicked: friends.Open()
    }
    FeatureButton {
        id: toInbox
        en: "Inbox"; fa: "نامه‌ها"
        active: inbox.isOpen
        icon: "mail"; badge: inbox.newMsg || ""
        onClicked: inbox.ShowMsgPanel()
    }

    FeatureButton { // shows two avatars from the rewards, one with its border
        id: toReferral; en: "Invite"; fa: "دعوت"
        readonly property bool shows: !!referral.firstAvatarReward
        active: referral.isShown
        icon: "share"; mark.active: !shows; locked: referral.isLocked; badge: referral.ready || ""
        onClicked: referral.Open()
        Picture {
            active: toReferral.shows
            x: 31; y: 6; width: 34; height: 34
            source: referral.secondAvatarReward
        }
        Picture {
            active: toReferral.shows
            x: 10; y: 22; width: 38; height: 38
            source: referral.firstAvatarReward
        }
        Picture {
            active: toReferral.shows && !!referral.legendaryBorderReward
            x: 6; y: 18; width: 46; height: 46
            source: referral.legendaryBorderReward
        }
    }

    // --- friends
    FriendsManager {
        id: friends
        panel: friendsPage; settings: friendSheet; picker: friendPicker; chat: friendsChat
        chatPage: friendChatPage
    }
    BlockClientsManager { }
    LazyScreen { id: friendsPage; type: "FriendsPage" }
    Chat { id: friendsChat; chatType: Chat.Friends; tab: Chat.Private }
    LazyScreen { id: friendChatPage; type: "FriendChatPage"; leaves: false }
    LazyScreen { id: friendSheet; type: "FriendSheet" }
    LazyScreen { id: friendPicker; type: "FriendPicker" }

    ReferralManager { id: referral; panel: referralPage }
    LazyScreen { id: referralPage; type: "ReferralPage" }

    // --- messages
    VexaNetworkNotificationManager { }
    NotificationsManager { }
    ScheduledNotificationManager { }
    NotifView { }
    MessageManager { id: inbox; panel: inboxPage }
    LazyScreen { id: inboxPage; type: "InboxPage" }
}
