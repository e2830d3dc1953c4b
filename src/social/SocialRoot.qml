import QtQuick
import Tavirel

// Friends, chat, messages and profiles.
Feature {
    anchors.fill: parent

    ChatRoot { } // created first, because its manager knows all chats, including those of friends
    FriendsRoot { anchors.fill: parent }
    // a part of the events, but its button belongs next to the inbox
    LeaderboardsRoot { anchors.fill: parent }
    ProfileRoot { anchors.fill: parent }
}
