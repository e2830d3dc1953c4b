import QtQuick
import Tavirel

// What the game sells.
Feature {
    anchors.fill: parent

    ShopManager { }
    MarketManager { }
}
