import QtQuick
import Tavirel

// Challenges, tournaments and daily rewards.
Feature {
    anchors.fill: parent
}
