import QtQuick
import Tavirel

// The player's city and its souvenirs.
Feature {
    anchors.fill: parent
}
