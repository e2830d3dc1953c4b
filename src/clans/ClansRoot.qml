import QtQuick
import Tavirel

// The clans.
Feature {
    anchors.fill: parent
}
