import QtQuick
import Tavirel

// Shows one of the game's own ads.
SceneObject {
    id: page

    readonly property var pieces: [
        {
            en: "Persepolis is waiting", fa: "تخت جمشید منتظر توست",
            subEn: "City after city, ever higher stakes", subFa: "شهر به شهر، هر بار بزرگ‌تر"
        },
        {
            en: "Who do you want to be?", fa: "می‌خواهی کی باشی؟", subEn: "New avatars in the shop every day",
            subFa: "هر روز چهره‌های تازه در فروشگاه"
        },
        {
            en: "Stronger together", fa: "با هم قوی‌تریم", subEn: "Find a clan, or start your own",
            subFa: "به یک اکیپ بپیوند یا خودت یکی بساز"
        }
    ]
    readonly property int shown: house.shown % pieces.length
    readonly property var piece: pieces[shown]

    anchors.fill: parent
    onVisibleChanged: if (visible) opening.restart()

    component City: SceneObject {
        property alias name: view.source
        width: 440; height: 353
        Plate { anchors.fill: parent; radius: 46; color: Theme.paper; lower: Theme.paperEnd; shadow: 22 }
        Picture { id: view; x: 12; y: 12; width: 416; height: 327 }
    }
    component Person: AvatarFrame {
        property string face; property string round; plate: false; portrait.source: face; border.source: round
    }
    component Flag: Picture { height: width * 196 / 160 }

    Popup { covers: true; onBackAsked: house.Leave() } // the back key closes the ad
    Button { anchors.fill: parent; onClicked: house.Tap() }
    WholeWindow {
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: "#0E5C58" }
                GradientStop { position: 1; color: Theme.cardEnd }
            }
        }
    }
    Skyline { }
    Picture {
        id: light
        anchors.centerIn: art; width: 1300; height: 1300
        source: "look/rays"; tint: Theme.gold; opacity: 0.45
    }
    Picture {
        anchors.centerIn: art; width: 1000; height: 1000
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }

    Gilded {
        x: 30; y: art.y - 170; width: 660; height: 130
        text: Language.farsi ? page.piece.fa : page.piece.en
    }
    SceneObject { // three pictures, the best one in front
        id: art
        anchors.horizontalCenter: parent.horizontalCenter
        y: page.height * 0.45 - 250; width: 640; height: 500

        SceneObject {
            active: page.shown === 0
            anchors.fill: parent
            City { x: -10; y: 20; scale: 0.8; rotation: -9; name: "maps/shiraz" }
            City { x: 210; y: 20; scale: 0.8; rotation: 9; name: "maps/isfahan" }
            City { x: 100; y: 110; scale: 1.14; name: "maps/persepolis" }
        }
        SceneObject {
            active: page.shown === 1
            anchors.fill: parent
            Person { x: 0; y: 40; width: 250; height: 250; face: "avatars/19"; round: "borders/level5" }
            Person { x: 390; y: 40; width: 250; height: 250; face: "avatars/7"; round: "borders/level3" }
            Person { x: 140; y: 110; width: 360; height: 360; face: "avatars/12"; round: "borders/level6" }
        }
        SceneObject {
            active: page.shown === 2
            anchors.fill: parent
            Flag { x: 20; y: 20; width: 240; rotation: -9; source: "flags/3" }
            Flag { x: 380; y: 20; width: 240; rotation: 9; source: "flags/4" }
            Flag { x: 170; y: 20; width: 300; source: "flags/0" }
            Picture { x: 220; y: 300; width: 200; height: 200; source: "cups/3" }
        }
    }
    Caption {
        x: 50; y: art.y + 520; width: page.width - 100; height: 60
        en: page.piece.subEn; fa: page.piece.subFa
        color: Theme.ivory; maxLines: 2; shrinks: true; font: Theme.heading
    }
    Picture {
        anchors.horizontalCenter: parent.horizontalCenter; y: page.height - 270; width: 440; height: 130
        source: Language.farsi ? "look/logo_fa" : "look/logo_en"
    }
    IconButton {
        x: Theme.from(page.width - 92, width, page.width); y: 24
        icon: "close"
        onClicked: house.Leave()
    }
    Caption {
        x: Theme.from(30, width, page.width); y: 30; width: 420; height: 60
        alignment: Theme.start | Qt.AlignVCenter
        en: !house.rewards ? "Advert"
            : house.seconds ? "Your reward in " + house.seconds + " s"
            : "The reward is yours"
        fa: !house.rewards ? "تبلیغ"
            : house.seconds ? "جایزه‌ات تا " + house.seconds + " ثانیه"
            : "جایزه مال توست"
        color: Theme.ivory; maxLines: 1; shrinks: true; font: Theme.label
    }

    ParallelAnimation {
        id: opening
        NumberAnimation {
            target: light; property: "rotation"; from: -40; to: 0; duration: 900; easing.type: Easing.OutCubic
        }
        NumberAnimation {
            target: art; property: "scale"; from: 0.8; to: 1; duration: 300; easing.type: Easing.OutBack
        }
    }
}
