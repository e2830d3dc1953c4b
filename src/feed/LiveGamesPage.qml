import QtQuick
import Tavirel

// The live games on one map.
ListPage {
    id: page

    Component.onCompleted: feed.liveRooms = rows
    en: feed.liveRoomsEn; fa: feed.liveRoomsFa
    tools: [IconButton { icon: "retry"; repeats: false; onClicked: feed.RefreshLiveRooms() }]
    onBackAsked: ui.OpenPanel(feedPage)

    rows { rowSize: 236; empty { icon: "eye"; en: "No live games right now"; fa: "الان بازی زنده‌ای نیست" } }
    rows.row: Component { LiveRoomCard { onWatchAsked: JoinRoomFromCinema() } }
}
