import QtQuick
import Tavirel

// The challenge's steps and its final prize.
Page {
    id: page

    Component.onCompleted: {
        challenge.grid = rows
        challenge.level = step
        challenge.prize = prize
        challenge.untillEnd = left.countdown
    }
    en: challenge.nameEn; fa: challenge.nameFa
    tools: [
        TimeLeft { id: left },
        IconButton { active: challenge.hasLottery; icon: "cup"; onClicked: raffle.Init() }
    ]

    component Reward: RewardTile {
        property color ink: Theme.ivory
        width: 84; height: 104
        picture: main; second: other; name: caption; value: amount
        Picture { id: main; x: 6; width: 72; height: 72 }
        Picture { id: other; active: false; x: 30; y: 20; width: 54; height: 54 }
        NumberLabel {
            id: amount
            y: 70; width: 84; height: 34
            alignment: Qt.AlignCenter; color: parent.ink; maxLines: 1; shrinks: true; font: Theme.small
        }
        Caption { id: caption; active: false }
    }
    Component {
        id: step
        UIChallengeLevel {
            id: cell
            width: 680; height: look.height
            rewards: things
            LadderStep {
                id: look
                at: cell.place; first: cell.stepIndex === 0; last: cell.last
                height: cell.place === LadderStep.Now ? 176 : 148
                number: cell.stepIndex + 1
                en: cell.descriptionEn; fa: cell.descriptionFa
                value: cell.share; progress: cell.progress
                open: !!cell.chances
                ActionButton {
                    active: !!cell.chancePrice
                    width: 232; height: 96
                    font: Theme.row; face: Theme.violet; ink: Theme.ivory; icon: "ticket"; token: true
                    en: cell.chancePrice; fa: cell.chancePrice; subEn: "Chance " + cell.chances
                    subFa: "شانس " + cell.chances.replace("/", "از")
                    onClicked: cell.OnClickBuyExtraLotteryChance()
                }
                Caption {
                    active: cell.waitsForRaffle
                    width: 210; height: 80
                    en: "Waiting for the raffle"; fa: "در انتظار قرعه‌کشی"
                    color: Theme.saffron; maxLines: 2; font: Theme.note
                }
                RewardRows {
                    id: things; active: !cell.chances
                    across: true; spacing: 8; mirrored: Language.farsi
                    tile: Component {
                        Reward { ink: cell.place === LadderStep.Now ? Theme.ink : Theme.ivory }
                    }
                }
            }
        }
    }

    ScrollView {
        id: view
        width: 720; height: page.height - 112 - 152
        content: SceneObject {
            width: 720; height: rows.y + rows.height + 20

            SceneObject { // the final prize
                x: 20; y: 24; width: 680; height: 246
                Plate {
                    anchors.fill: parent
                    radius: 46; color: Theme.indigo; lower: Theme.indigoDeep; edge: Theme.indigoLight
                    edgeWidth: 3; shadow: 16
                }
                Repeater { // lanterns in the sky
                    model: [[316, 12, 80, 0.9], [426, 4, 58, 0.55], [500, 26, 70, 0.75], [590, 8, 88, 1]]
                    Picture {
                        required property var modelData
                        x: Theme.from(modelData[0], width, 680); y: modelData[1]; width: modelData[2]
                        height: width * 1.1; opacity: modelData[3]
                        source: "souvenirs/lantern"
                    }
                }
                Picture {
                    x: Theme.from(-20, width, 680); y: -48; width: 332; height: 332
                    source: "particles/glow"; tint: Theme.glow; opacity: 0.7
                }
                Caption {
                    x: Theme.from(290, 370, 680); y: 108; width: 370; height: 40
                    alignment: Theme.start | Qt.AlignVCenter
                    en: "Waiting at the end"; fa: "آخر راه منتظر توست"
                    color: Theme.soft; maxLines: 1; font: Theme.label
                }
                RewardTile {
                    id: prize
                    width: 680; height: 246
                    picture: big; second: pair; name: title; value: number
                    Picture { id: big; x: Theme.from(46, width, 680); y: 22; width: 200; height: 200 }
                    Picture {
                        id: pair; active: false
                        x: Theme.from(150, width, 680); y: 100; width: 130; height: 130
                    }
                    Caption {
                        id: title
                        x: Theme.from(290, 370, 680); y: number.text ? 186 : 146; width: 370; height: 50
                        alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true
                        font: Theme.title
                    }
                    NumberLabel {
                        id: number
                        x: Theme.from(290, 370, 680); y: 148; width: 370; height: 38
                        alignment: Theme.start | Qt.AlignVCenter; color: Theme.saffron; font: Theme.heading
                    }
                }
            }
            Rows { id: rows; x: 20; y: 290; spacing: 0 }
        }
    }
    WholeWindow {
        Rectangle {
            y: page.height - 112 - 152 - parent.y; width: parent.width; height: parent.height - y
            color: Theme.bar
        }
    }
    ActionButton {
        active: !!challenge.skipPrice
        x: Theme.from(20, width, 720); y: page.height - 112 - 130; width: 250; height: 108
        face: Theme.turquoise
        en: challenge.skipPrice; fa: en
        icon: "ticket"; token: true
        subEn: "Skip"; subFa: "رد شو"
        onClicked: challenge.SkipStep()
    }
    ActionButton {
        x: challenge.skipPrice ? Theme.from(286, width, 720) : 110; y: page.height - 112 - 130
        width: challenge.skipPrice ? 414 : 500; height: 108
        en: "Play"; fa: "بازی"
        onClicked: page.backAsked()
    }
}
