import QtQuick
import Tavirel

// The game's own advert, as long as others would take.
SceneObject {
    id: page

    readonly property var pieces: [
        { picture: "maps/persepolis", en: "Persepolis is waiting", fa: "تخت جمشید منتظر توست", subEn: "City after city, ever higher stakes", subFa: "شهر به شهر، هر بار بزرگ‌تر" },
        { picture: "avatars/12", en: "Who do you want to be?", fa: "می‌خواهی که باشی؟", subEn: "New avatars in the shop every day", subFa: "هر روز چهره‌های تازه در فروشگاه" },
        { picture: "flags/0", en: "Stronger together", fa: "با هم قوی‌تریم", subEn: "Find a clan, or start your own", subFa: "به یک اکیپ بپیوند یا خودت یکی بساز" }
    ]
    readonly property var piece: pieces[house.shown % pieces.length]

    anchors.fill: parent

    Popup { covers: true; onBackAsked: house.Leave() } // the back key closes what is seen
    Button { anchors.fill: parent; onClicked: house.Tap() }
    WholeWindow { Rectangle { anchors.fill: parent; gradient: Gradient { GradientStop { position: 0; color: "#0B4A4A" } GradientStop { position: 1; color: "#052527" } } } }
    Skyline { }
    Picture { anchors.centerIn: art; width: 1200; height: 1200; source: "look/rays"; opacity: 0.25 }
    Picture { id: art; anchors.horizontalCenter: parent.horizontalCenter; y: page.height * 0.36 - 290; width: 580; height: 580; source: page.piece.picture }
    Say { x: 40; y: art.y + 610; width: page.width - 80; height: 90; en: page.piece.en; fa: page.piece.fa; color: Theme.saffron; maxLines: 2; smallest: 34; font { pixelSize: 62; weight: Font.Black } }
    Say { x: 50; y: art.y + 704; width: page.width - 100; height: 60; en: page.piece.subEn; fa: page.piece.subFa; color: Theme.ivory; maxLines: 2; smallest: 24; font { pixelSize: 34; weight: Font.Medium } }
    Picture { anchors.horizontalCenter: parent.horizontalCenter; y: page.height - 290; width: 560; height: 166; source: Language.farsi ? "look/logo_fa" : "look/logo_en" }
    IconButton { x: Theme.from(page.width - 92, width, page.width); y: 24; icon: "close"; onClicked: house.Leave() }
    Say { x: Theme.from(30, width, page.width); y: 30; width: 420; height: 60; alignment: Theme.start | Qt.AlignVCenter; en: !house.rewards ? "Advert" : house.seconds ? "Your reward in " + house.seconds : "The reward is yours"; fa: !house.rewards ? "تبلیغ" : house.seconds ? "جایزه‌ات تا " + house.seconds + " ثانیه" : "جایزه مال توست"; color: Theme.ivory; maxLines: 1; smallest: 20; font { pixelSize: 28; weight: Font.ExtraBold } }
}
