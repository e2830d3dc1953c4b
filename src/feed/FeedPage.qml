import QtQuick
import Tavirel

// The feed: live games, videos and news.
Page {
    id: page

    Component.onCompleted: {
        feed.page = view
        feed.contentsParent = blocks
        feed.carousel = carousel
        feed.videoBlock = films
        feed.newsBlock = posts
        feed.liveBlock = games
    }
    en: "Watch"; fa: "تماشاخانه"
    tools: [IconButton { icon: "help"; onClicked: feed.ShowTutorial() }]

    Spinner {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 14; width: 66; height: 66
        visible: puller.pulled > 0
        opacity: puller.pulled; scale: 0.5 + puller.pulled / 2
    }
    WholeWindow { id: sides }
    Item { // a wide window shows more of each strip, but nothing covers the back button
        x: sides.x; width: sides.width; height: view.height
        clip: true
        ScrollView {
            id: view
            x: -sides.x; width: page.width; height: page.height - 112
            content: blocks
            clip: false
            Rows {
                id: blocks; spacing: 14; margin: 24
                PreviewModeHelper {
                    id: preview
                    active: false
                    width: 720; height: 352
                    previewHelperParent: cards
                    carousel: carousel
                    card: Component { PreviewCard { } }
                    adCard: Component { AdvertCard { } }
                    ScrollView {
                        id: strip
                        width: 720; height: 330
                        clip: false
                        horizontal: true; vertical: false; paged: true; mirrored: Language.farsi
                        content: cards
                        Rows { id: cards; across: true; mirrored: Language.farsi; spacing: 20; margin: 20 }
                    }
                    SceneObject { id: middle; x: 360; y: 165 }
                    CinemaSnapScroll {
                        id: carousel
                        index: -1; scrollRect: strip; snapToObject: middle; snapSoundDistance: 60
                        minSnapDistance: 400; initialSnapSpeed: 4000
                    }
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 308; spacing: 8
                        layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                        Repeater {
                            model: Math.round((cards.width - 20) / 700)
                            Plate {
                                required property int index
                                width: index === carousel.shown ? 32 : 12; height: 12
                                radius: 6; color: index === carousel.shown ? "white" : "#66FFFFFF"
                            }
                        }
                    }
                }
            }
        }
    }
    RefreshManager { id: puller; scrollRect: view }

    Component { id: films; FeedBlock { stripHeight: 292 } }
    Component { id: posts; FeedBlock { stripHeight: 352 } }
    Component {
        id: games
        FeedBlock {
            stripHeight: 278
            height: teaser.active ? 498 : 332
            LiveTeaser { id: teaser; active: false; y: 348 }
        }
    }
}
