import QtQuick
import Tavirel

// Friends, chat, messages and profiles.
Feature {
    FriendsRoot { anchors.fill: parent }
    anchors.fill: parent

    ChatRoot { }
}
