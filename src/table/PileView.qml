import QtQuick
import Tavirel

// A won trick, face down.
WinCard {
    speed: 4; width: 50; height: 72; active: false
    Picture { anchors.fill: parent; source: CardBack.source }
}
