import QtQuick
import Tavirel

// The video feed.
Feature {
    anchors.fill: parent
}
