import QtQuick
import Tavirel

// Friends, chat, messages and profiles.
Feature {
    anchors.fill: parent

    ChatRoot { } // first: its manager knows every conversation, those of friends too
    FriendsRoot { anchors.fill: parent }
    // of the events: here its button at home stands beside that of the inbox
    LeaderboardsRoot { anchors.fill: parent }
    ProfileRoot { anchors.fill: parent }
}
