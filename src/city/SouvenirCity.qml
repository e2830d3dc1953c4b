import QtQuick
import Tavirel

// A city in the evening sky: the player's own, or one that he visits.
SceneObject {
    id: page

    signal backAsked()

    Component.onCompleted: {
        cityUi.tray = tray
        cityUi.owner = ownerLook
        cityUi.clouds = cover
        cityUi.optionsPanel = options
        cityTunes.playingBlock = tune
        cityTunes.playingCover = disc
        cityUi.faces = [face0.portrait, face1.portrait, face2.portrait]
    }
    anchors.fill: parent
    active: false
    onBackAsked: cityUi.Leave()

    component Tool: IconButton { width: 76; height: 76; face: Theme.indigoDeep }
    component Arrow: Button {
        id: arrow
        property bool forward
        width: 84; height: 84
        opacity: usable ? 1 : 0.35
        Plate { anchors.fill: parent; radius: 42; color: "#CC120F3A"; edge: Theme.indigoLight; edgeWidth: 3 }
        Icon { x: 23; y: 23; name: arrow.forward !== Language.farsi ? "forward" : "back"; size: 38 }
    }

    WholeWindow {
        id: sky
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.indigoDeep }
                GradientStop { position: 0.4; color: "#5A3F96" }
                GradientStop { position: 0.72; color: "#D9748A" }
                GradientStop { position: 1; color: "#FFC08A" }
            }
        }
        Repeater {
            model: 60
            Rectangle {
                required property int index
                x: (index * 619) % sky.width; y: (index * 83) % (sky.height * 0.42); width: index % 3 + 2
                height: width
                radius: width / 2; color: "white"; opacity: 0.35 + index % 4 * 0.15
            }
        }
        CloudController {
            anchors.centerIn: parent
            pictures: ["city/cloud0", "city/cloud1"]
            maxCloudCount: 10; speedRange: Qt.vector2d(5, 16)
            spawnArea: Qt.rect(-sky.width / 2 - 320, -120, sky.width + 640, 420)
        }
        CityCameraController {
            anchors.fill: parent
            ground: island
            above: 170; below: cityUi.visiting ? 380 : 300
            CityGround {
                id: island
                width: 2; height: 2
                DragPreviewSpritesHelper { }
            }
        }
    }
    CityOptionsPanelHelper {
        id: options
        active: false
        width: 290; height: 92
        btnScale: grow
        Plate {
            anchors.fill: parent
            radius: 46; color: Theme.bar; edge: "#4FB6FF"; edgeWidth: 3; shadow: 10
        }
        Rows {
            x: 10; y: 8; across: true; spacing: 10
            IconButton {
                width: 76; height: 76
                icon: "trash"; face: Theme.pomegranate
                onClicked: options.Remove()
            }
            IconButton { width: 76; height: 76; icon: "mirror"; onClicked: options.Mirror() }
            Button {
                id: grow
                width: 98; height: 76
                opacity: usable ? 1 : 0.45
                onClicked: options.Scale()
                Plate {
                    anchors.fill: parent
                    radius: 24; color: Qt.lighter(Theme.turquoise, grow.pressed ? 1 : 1.2)
                    lower: Theme.turquoise
                }
                Icon { x: 8; y: 20; name: "grow"; size: 34; tone: Theme.night }
                NumberLabel {
                    x: 42; width: 46; height: 76
                    text: options.currentScaleText
                    alignment: Qt.AlignCenter; color: Theme.night; maxLines: 1; shrinks: true
                    font: Theme.small
                }
            }
        }
    }
    Clips { // covers the change of cities
        id: cover
        property real closed: 1
        anchors.fill: parent
        clips: [
            Clip {
                name: "CloseCloud"
                NumberAnimation {
                    target: cover; property: "closed"; from: 0; to: 1; duration: 450
                    easing.type: Easing.OutCubic
                }
            },
            Clip {
                name: "OpenCloud"
                NumberAnimation {
                    target: cover; property: "closed"; from: 1; to: 0; duration: 600
                    easing.type: Easing.InCubic
                }
            }
        ]
        WholeWindow {
            id: whole
            visible: cover.closed > 0
            Rectangle { anchors.fill: parent; color: "#D8CFEF"; opacity: cover.closed * cover.closed }
            Repeater {
                model: 8
                Picture {
                    required property int index
                    readonly property bool west: index % 2
                    width: Math.max(900, whole.width * 0.8); height: width * 0.43
                    x: west ? (cover.closed - 1) * width - width * 0.12
                        : whole.width - width * 0.88 + (1 - cover.closed) * width
                    y: (index >> 1) * whole.height * 0.27 - height * 0.3 + (west ? 60 : 0)
                    source: "city/cloud0"
                }
            }
        }
        Button { anchors.fill: parent; active: cityUi.travelling } // blocks touches meanwhile
    }

    // --- owner and likes
    Tool {
        x: Theme.from(20, width, 720); y: 20; width: 70; height: 70
        icon: Language.farsi ? "forward" : "back"
        onClicked: page.backAsked()
    }
    Button {
        x: 150; y: 16; width: 420; height: 78
        listens: !cityUi.visiting && !cityUi.lockedCity
        onClicked: ui.OpenPopup(cityName)
        Plate {
            visible: !cityUi.visiting
            anchors.fill: parent
            radius: 39; color: "#E6120F3A"; edge: Theme.indigoLight; edgeWidth: 3
        }
        Caption {
            x: cityUi.visiting ? 0 : 30; width: cityUi.visiting ? 420 : 316; height: 78
            text: cityUi.cityName
            maxLines: 1; shrinks: true; font: Theme.heading
        }
        Icon { active: !cityUi.visiting; x: 356; y: 22; name: "edit"; size: 34; tone: Theme.lilac }
    }
    Rows {
        x: (720 - width) / 2; y: 106; across: true; spacing: 12; mirrored: Language.farsi
        Pill { icon: "heart"; tone: Theme.heart; text: cityUi.likes }
        Pill { icon: "eye"; tone: Theme.lilac; text: cityUi.views }
    }
    Rows {
        x: Theme.from(624, width, 720); y: 20; spacing: 12
        Tool {
            active: !cityUi.visiting && !cityUi.lockedCity
            icon: "music"; badge: tunes.news || ""
            onClicked: cityTunes.OnClickOpenMusicShop()
        }
        Tool { active: !cityUi.lockedCity; icon: "chat"; onClicked: cityUi.OnClickOpenComments() }
        Tool {
            active: !cityUi.visiting && !cityUi.lockedCity
            icon: "friends"
            onClicked: cityUi.OnClickOpenVisitorsPanel()
        }
        Tool {
            active: !cityUi.visiting && !cityUi.lockedCity
            icon: "trash"
            onClicked: cityUi.OnClickClearMap()
        }
        Tool { active: cityUi.visiting; icon: "dice"; onClicked: city.OnClickOpenRandomCity() }
    }
    Clips { // the current tune; a tap shows its name
        id: tune
        property real open: 0
        active: !!cityTunes.playingEn && !cityUi.lockedCity
        x: Theme.from(20, width, 720); y: 112; width: 76; height: 76
        clips: [
            Clip {
                name: "MusicPlayerinfo"
                SequentialAnimation {
                    NumberAnimation {
                        target: tune; property: "open"; to: 1; duration: 260; easing.type: Easing.OutCubic
                    }
                    PauseAnimation { duration: 4000 }
                    NumberAnimation { target: tune; property: "open"; to: 0; duration: 200 }
                }
            },
            Clip {
                name: "MusicPlayerClose"
                NumberAnimation { target: tune; property: "open"; to: 0; duration: 200 }
            }
        ]
        Button {
            x: Theme.from(0, width, 76); y: 84 * tune.open; width: 76 + 370 * tune.open; height: 76
            onClicked: cityTunes.ShowMusicInfo()
            Plate {
                anchors.fill: parent
                radius: 38; color: "#E62B2260"; lower: "#E6120F3A"; edge: Theme.indigoLight; edgeWidth: 2
            }
            RawImageHelper {
                id: disc
                x: Theme.from(8, width, parent.width); y: 8; width: 60; height: 60
                radius: 30
            }
            Icon {
                id: note
                x: Theme.from(50, width, parent.width); y: 2
                name: "music"; size: 26; tone: Theme.saffron
            }
            SceneObject {
                active: tune.open > 0
                opacity: tune.open
                x: Theme.from(84, width, parent.width); width: Math.max(0, parent.width - 104); height: 76
                Caption {
                    y: 6; width: parent.width; height: 36
                    alignment: Theme.start | Qt.AlignVCenter
                    en: cityTunes.playingEn; fa: cityTunes.playingFa
                    maxLines: 1; shrinks: true; font: Theme.label
                }
                Caption {
                    y: 40; width: parent.width; height: 30
                    alignment: Theme.start | Qt.AlignVCenter
                    en: cityTunes.playingByEn; fa: cityTunes.playingByFa
                    color: Theme.lilac; maxLines: 1; shrinks: true; font: Theme.note
                }
            }
        }
        BeatScalerHelper {
            icons: [low, high]
            TargetIcon { id: low; iconObject: disc; frequencyBand: 1; sensitivity: 3 }
            TargetIcon { id: high; iconObject: note; frequencyBand: 4; sensitivity: 16; smoothSpeed: 9 }
        }
    }
    Arrow {
        active: cityUi.hasPrevious
        usable: !cityUi.travelling
        x: Theme.from(18, width, 720); y: page.height - 450
        onClicked: cityUi.OnClickPreviousCity()
    }
    Arrow {
        active: cityUi.hasNext
        forward: true; usable: !cityUi.travelling
        x: Theme.from(618, width, 720); y: page.height - 450
        onClicked: cityUi.OnClickNextCity()
    }

    // --- a city that must be unlocked
    SceneObject {
        active: cityUi.lockedCity > 0
        x: 70; y: page.height / 2 - 260; width: 580; height: 340
        Plate {
            anchors.fill: parent
            radius: 46; color: "#F2241C5E"; lower: "#F2120F3A"; edge: Theme.indigoLight; edgeWidth: 3
            shadow: 18
        }
        Picture { x: 230; y: -66; width: 120; height: 120; source: "icons/lock"; tint: Theme.saffron }
        Caption {
            x: 30; y: 66; width: 520; height: 60
            en: "Unlock city " + cityUi.lockedCity + "?"
            fa: "شهر " + cityUi.lockedCity + " را باز می‌کنی؟"
            maxLines: 1; shrinks: true; font: Theme.heading
        }
        Caption {
            active: cityUi.lockWaits
            x: 30; y: 128; width: 520; height: 42
            color: Theme.blush
            en: "City " + (cityUi.lockedCity - 1) + " isn't unlocked yet!"
            fa: "هنوز شهر " + (cityUi.lockedCity - 1) + " را باز نکرده‌ای!"
            maxLines: 1; shrinks: true; font: Theme.label
        }
        PriceButton {
            x: 120; y: 196; width: 340; height: 108
            currency: "ticket"; price: cityUi.lockPrice; face: Theme.saffron; ink: Theme.ink
            onClicked: cityUi.OnClickUnlockCity()
        }
    }

    // --- souvenirs that aren't placed yet
    SceneObject {
        active: !cityUi.visiting && !cityUi.lockedCity
        y: page.height - 300; width: 720; height: 300
        WholeWindow {
            Touchable {
                y: -parent.y; width: parent.width; height: 340
                Plate {
                    anchors.fill: parent
                    radius: 46; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3
                    shadow: 18
                }
            }
        }
        Caption {
            x: Theme.from(30, 380, 720); y: 20; width: 380; height: 56
            alignment: Theme.start | Qt.AlignVCenter
            en: cityUi.untouched ? "Tap one to place it" : "Still in your bag"
            fa: cityUi.untouched ? "روی یکی بزن تا بچینی" : "هنوز توی کیسه"
            maxLines: 1; shrinks: true; font: Theme.row
        }
        ActionButton {
            x: Theme.from(446, width, 720); y: 16; width: 250; height: 80
            icon: "shop"
            en: "Souvenirs"; fa: "سوغاتی‌ها"
            onClicked: cityUi.OnClickGetSouvenirs()
        }
        FetchedList {
            id: tray
            y: 106; width: 720; height: 180
            rowSize: 132
            list: strip
            row: Component {
                CityItemHelper {
                    id: kept
                    width: 132; height: 170
                    image: thing
                    Plate {
                        y: 12; width: 132; height: 150
                        radius: 30; color: kept.pressed ? Theme.lineLit : Theme.jade; lower: Theme.cardEnd
                        edge: Theme.lineLit; edgeWidth: 2
                    }
                    Picture { id: thing; x: 8; y: 16; width: 116; height: 128 }
                    Badge { active: kept.count > 1; x: 96; y: 4; text: kept.count; tone: Theme.turquoiseDeep }
                }
            }
            SideList {
                id: strip; active: tray.phase === FetchedList.Filled
                anchors.fill: parent; clip: false
                spacing: 12; padding: 24
            }
            Caption {
                active: tray.phase === FetchedList.Empty
                x: 60; width: 600; height: 160
                color: Theme.mist
                en: "Your bag is empty. Friends can send you souvenirs, or you can buy your own."
                fa: "کیسه‌ات خالی است. دوستانت می‌توانند سوغاتی بدهند، خودت هم می‌توانی بخری."
                font: Theme.text
            }
        }
    }

    // --- the owner of a visited city
    SceneObject {
        active: cityUi.visiting
        y: page.height - 330; width: 720; height: 306
        Touchable {
            x: 20; width: 680; height: 306
            Plate { anchors.fill: parent; radius: 48; color: Theme.paper; lower: Theme.paperEnd; shadow: 22 }
        }
        PlayerView { id: ownerLook; frame: portrait; name: ownerName; badge: ownerBadge; active: true }
        Button { x: portrait.x; y: portrait.y; width: 156; height: 156; onClicked: ownerLook.OnClickAvatar() }
        AvatarFrame {
            id: portrait
            x: Theme.from(44, width, 720); y: -50; width: 156; height: 156
            plate: false
        }
        Caption {
            id: ownerName
            x: Theme.from(220, 250, 720); y: 16; width: 250; height: 48
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
            font: Theme.title
        }
        Picture {
            id: ownerBadge; active: false
            x: Theme.from(474, width, 720); y: 24; width: 32; height: 32
        }
        Caption {
            x: Theme.from(220, 250, 720); y: 62; width: 250; height: 36
            alignment: Theme.start | Qt.AlignVCenter
            en: cityUi.souvenirCount + (cityUi.souvenirCount === 1 ? " souvenir" : " souvenirs")
            fa: cityUi.souvenirCount + " سوغاتی"
            color: Theme.faded; maxLines: 1; font: Theme.note
        }
        Caption {
            x: Theme.from(220, 460, 720); y: 98; width: 460; height: 30
            alignment: Theme.start | Qt.AlignVCenter
            en: cityUi.datesEn; fa: cityUi.datesFa
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
        }
        Button { // the latest visitors
            x: Theme.from(500, width, 720); y: 18; width: 184; height: 76
            onClicked: cityUi.OnClickOpenVisitorsPanel()
            component Face: AvatarFrame {
                property int place
                x: Theme.from(place * 54, width, 184); width: 76; height: 76
                plate: false; opacity: portrait.active ? 1 : 0
            }
            Face { id: face0 } Face { id: face1; place: 1 } Face { id: face2; place: 2 }
        }
        ActionButton {
            x: Theme.from(44, width, 720); y: 144; width: 300; height: 124
            icon: "heart"
            en: cityUi.liked ? "You like it" : "Lovely!"; fa: cityUi.liked ? "دوستش داری" : "چه قشنگ!"
            face: cityUi.liked ? Theme.blush : Theme.saffron
            onClicked: cityUi.OnClickLikeButton()
        }
        ActionButton {
            x: Theme.from(362, width, 720); y: 144; width: 314; height: 124
            face: Theme.turquoise; icon: "gift"
            en: "Give a gift"; fa: "هدیه بده"
            onClicked: cityUi.OnClickOpenDonateForVisitor()
        }
    }
}
