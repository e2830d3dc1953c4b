import QtQuick
import Tavirel

// Friends, letters, notices and invitations.
Feature {
    shortcuts: [toFriends, toInbox, toReferral]

    IconButton { id: toFriends; icon: "friends"; badge: friends.newRequest + friends.newMessage || ""; onClicked: friends.Open() }
    IconButton { id: toInbox; active: inbox.isOpen; icon: "mail"; badge: inbox.newMsg || ""; onClicked: inbox.ShowMsgPanel() }

    IconButton { id: toReferral; active: referral.isShown; icon: "share"; locked: referral.isLocked; badge: referral.ready || ""; onClicked: referral.Open() }

    // --- friends
    FriendsManager { id: friends; panel: friendsPage; settings: friendSheet; picker: friendPicker; chat: friendsChat; chatPage: friendChatPage }
    BlockClientsManager { }
    Later { id: friendsPage; type: "FriendsPage" }
    Chat { id: friendsChat; chatType: Chat.Friends; tab: Chat.Private }
    Later { id: friendChatPage; type: "FriendChatPage"; leaves: false }
    Later { id: friendSheet; type: "FriendSheet" }
    Later { id: friendPicker; type: "FriendPicker" }

    ReferralManager { id: referral; panel: referralPage }
    Later { id: referralPage; type: "ReferralPage" }

    // --- messages
    VexaNetworkNotificationManager { }
    NotificationsManager { }
    ScheduledNotificationManager { }
    NotifView { }
    MessageManager { id: inbox; panel: inboxPage }
    Later { id: inboxPage; type: "InboxPage" }
}
