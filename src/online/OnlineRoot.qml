import QtQuick
import Tavirel

// The game against other people.
Feature {
    anchors.fill: parent

    OnlineHokmHelper { }
    OnlineUIHelper { anchors.fill: parent; errorPanel: notice; errorText: notice.words; Toast { id: notice; tone: Theme.turquoiseDeep; icon: "info" } }

    // --- the lobby
    OnlineGameManager { }
    OnlineUIManager { }
    CategoryManager { }
    OnlineWaitUIHelper { }
    OnlineVipUIHelper { }
    CustomRoomHelper { }
    PrivateDuelHelper { }
}
