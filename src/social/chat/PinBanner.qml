import QtQuick
import Tavirel

// The pinned messages above the public chat.
SceneObject {
    id: banner

    readonly property int lead: faces.active ? 32 + faces.width : pins.icon ? 84 : 32
    readonly property int room: 680 - lead - 20 - (ending.width ? ending.width + 16 : 0)

    width: 720; height: 96
    Component.onCompleted: { pins.preview = film; pins.ShowPreview(visible) }
    onVisibleChanged: pins.ShowPreview(visible)

    Button {
        x: 20; width: 680; height: 84
        onClicked: pins.Next()
        Plate {
            anchors.fill: parent
            radius: 28; color: Theme.violetLight; lower: Theme.violetDeep; shadow: 8
        }
        Icon {
            active: !!pins.icon && !faces.active
            x: Theme.from(22, width, 680); y: 22
            name: pins.icon || "pin"; size: 40; tone: Theme.ivory
        }
        Picture {
            active: !!pins.badge
            x: Theme.from(48, width, 680); y: 48; width: 26; height: 26
            source: pins.badge
        }
        Rows { // players, or the creator of a room
            id: faces
            component Face: AvatarFrame {
                property int place
                active: pins.portraits.length > place
                width: 58; height: 58
                plate: false; portrait.source: pins.portraits[place] || ""
                border { active: !!pins.borders[place]; source: pins.borders[place] || "" }
            }
            active: pins.portraits.length > 0
            x: Theme.from(16, width, 680); y: 13; across: true; mirrored: Language.farsi; spacing: -14
            Face { place: 0 } Face { place: 1 } Face { place: 2 } Face { place: 3 }
        }
        Caption {
            id: title
            x: Theme.from(banner.lead, width, 680); y: info.active ? 8 : 0; width: banner.room
            height: info.active ? 38 : 84
            alignment: Theme.start | Qt.AlignVCenter
            en: pins.titleEn; fa: pins.titleFa
            maxLines: info.active ? 1 : 3; shrinks: true; font: Theme.label
        }
        Caption {
            id: info; active: !!text
            x: Theme.from(banner.lead, width, 680); y: 42; width: banner.room; height: 32
            alignment: Theme.start | Qt.AlignVCenter
            en: pins.infoEn; fa: pins.infoFa
            color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.note
        }
        Rows {
            id: ending
            x: Theme.from(668 - width, width, 680); y: 8; across: true; mirrored: Language.farsi; spacing: 8
            component Thing: Picture {
                property int place
                active: pins.pictures.length > place
                width: 70; height: 70
                source: pins.pictures[place] || ""
            }
            Thing { place: 0 } Thing { place: 1 } Thing { place: 2 } Thing { place: 3 }
            LoadImageUrl {
                active: !!pins.imageUrl
                width: 110; height: 70; img: news
                url: pins.imageUrl
                onUrlChanged: { news.source = ""; if (url) GetImage() }
                Picture { id: news; anchors.fill: parent }
                Spinner { active: !news.source; anchors.centerIn: parent; width: 44; height: 44 }
            }
            SceneObject {
                active: pins.isVideo
                width: 124; height: 70
                Plate { anchors.fill: parent; radius: 16; color: Theme.violetDeep }
                RawImage { id: picture; anchors.fill: parent; radius: 16 }
                VideoController { id: film; screen: picture; looping: true; muted: true }
                Spinner { active: !pins.isPreviewReady; anchors.centerIn: parent; width: 44; height: 44 }
            }
            VoiceStrip {
                active: pins.isVoice
                width: 400
                here: pinnedVoice.isDownloaded; playing: pinnedVoice.isPlaying; progress: pinnedVoice.progress
                wave: pinnedVoice.spectrum; length: pinnedVoice.time
                onClicked: pinnedVoice.Tap()
            }
            Spinner { active: pins.isLoading; width: 60; height: 60 }
            IconButton {
                active: pins.canDownload
                width: 70; height: 70
                icon: "down"; face: Theme.turquoiseDeep
                onClicked: pins.DownloadSticker()
            }
            ActionButton {
                active: !!text
                width: 144; height: 70
                en: pins.buttonEn; fa: pins.buttonFa
                onClicked: pins.Act()
            }
            IconButton {
                active: pins.isVote && !pins.isLoading && !pins.hasVoted
                icon: "check"; face: Theme.turquoiseDeep
                onClicked: pins.OnVoteAction(true)
            }
            IconButton {
                active: pins.isVote && !pins.isLoading && !pins.hasVoted
                icon: "close"; face: Theme.pomegranateDeep
                onClicked: pins.OnVoteAction(false)
            }
            Rows {
                active: pins.isVote && !pins.isLoading && pins.hasVoted
                spacing: 6
                ProgressBar {
                    width: 210; height: 32
                    value: pins.accepted; label { en: (pins.accepted * 100).toFixed(2) + "%"; fa: label.en }
                }
                ProgressBar {
                    width: 210; height: 32
                    value: pins.rejected; tone: Theme.pomegranate
                    label { en: (pins.rejected * 100).toFixed(2) + "%"; fa: label.en }
                }
            }
            Badge { active: pins.isVote && !pins.isLoading; text: pins.votes }
        }
    }
    Badge {
        active: pins.count > 1
        x: Theme.from(712 - width, width, 720); y: -8
        text: (pins.index + 1) + "/" + pins.count
    }
}
