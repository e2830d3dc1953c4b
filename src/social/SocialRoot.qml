import QtQuick
import Tavirel

// Friends, chat, messages and profiles.
Feature {
    anchors.fill: parent

    ChatRoot { }
}
