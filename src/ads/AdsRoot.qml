import QtQuick
import Tavirel

// Adverts that pay for rewards.
Feature {
    anchors.fill: parent
}
