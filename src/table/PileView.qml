import QtQuick
import Tavirel

// A won trick, face down.
WinCard {
    width: 50; height: 72; active: false
    Picture { anchors.fill: parent; source: WornBack.source }
}
