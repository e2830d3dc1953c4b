import QtQuick
import Tavirel

// What the game sells.
Feature {
    anchors.fill: parent

    StickerHelper { }
    PreDefineChatManager { }
    ShopManager { }
    MarketManager { }
}
