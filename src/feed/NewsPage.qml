import QtQuick
import Tavirel

// A news item with its comments.
Page {
    id: page

    Component.onCompleted: {
        news.panelScroller = view
        news.postImage = photo
        news.likeBtn = heart
    }
    en: "News"; fa: "خبر"
    onBackAsked: ui.OpenPanel(feedPage)

    ScrollView {
        id: view
        width: 720; height: page.height - 112
        content: post
        SceneObject {
            id: post
            width: 720; height: paper.height + 60
            Plate {
                id: paper
                x: 20; y: 24; width: 680; height: foot.y + 108
                radius: 48; color: Theme.paper; lower: Theme.paperEnd; shadow: 18
            }
            Plate { x: 36; y: 40; width: 648; height: 364; radius: 36; color: Theme.sand }
            RawImageHelper { id: photo; x: 36; y: 40; width: 648; height: 364; radius: 36 }
            Spinner {
                active: photo.loading
                anchors.horizontalCenter: parent.horizontalCenter; y: 180; width: 84; height: 84
            }
            DoubleClickDetector { x: 36; y: 40; width: 648; height: 364; onDoubleClicked: news.OnClickLike() }
            Caption {
                id: title
                x: 50; y: 420; width: 620; height: implicitHeight
                alignment: Theme.start
                en: news.titleEn; fa: news.titleFa
                color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.title
            }
            Caption {
                id: body
                x: 50; y: title.y + title.height + 8; width: 620; height: implicitHeight
                alignment: Theme.start
                en: news.descriptionEn; fa: news.descriptionFa
                color: Theme.ink; font: Theme.text
            }
            SceneObject {
                id: foot
                x: 36; y: body.y + body.height + 20; width: 648; height: 84
                ActionButton {
                    active: !!news.comments
                    x: Theme.from(12, width, 648); width: 320; height: 84
                    icon: "chat"; face: Theme.turquoise
                    en: news.comments + (news.comments === "1" ? " comment" : " comments")
                    fa: news.comments + " نظر"
                    onClicked: news.OnClickComment()
                }
                LikeItem {
                    id: heart
                    x: Theme.from(356, width, 648); width: 130; height: 84
                    repeats: false
                    onOnChanged: if (on && visible) hop.restart()
                    onClicked: news.OnClickLike()
                    SequentialAnimation {
                        id: hop
                        NumberAnimation {
                            target: mark; property: "scale"; to: 1.3; duration: 110
                            easing.type: Easing.OutQuad
                        }
                        NumberAnimation {
                            target: mark; property: "scale"; to: 1; duration: 170; easing.type: Easing.OutBack
                        }
                    }
                    Stat {
                        id: mark
                        x: Theme.from(4, width, 130); y: 18
                        icon: "heart"; tone: heart.on ? Theme.heart : Theme.faded; font: Theme.row
                        label.text: heart.count
                    }
                }
                Stat {
                    x: Theme.from(500, width, 648); y: 19
                    icon: "eye"; tone: Theme.faded; font: Theme.label; label.text: news.views
                }
            }
        }
    }
}
