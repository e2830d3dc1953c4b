import QtQuick
import Tavirel

// A leaderboard: the first three on a podium, the others below, and the player always visible.
Page {
    id: page

    readonly property var boards: [
        { board: "daily", en: "Today", fa: "امروز" }, { board: "weekly", en: "Week", fa: "هفته" },
        { board: "monthly", en: "Month", fa: "ماه" }, { board: "richest", en: "Richest", fa: "ثروتمندان" },
        { board: "level", en: "Levels", fa: "سطح‌ها" }, { board: "cups", en: "Honours", fa: "افتخارها" },
        { board: "souvenir_city_like", en: "Cities", fa: "شهرها" },
        { board: "donate", en: "Givers", fa: "بخشنده‌ها" },
        { board: "donate_coin", en: "Patrons", fa: "حامیان" },
        { board: "souvenir_buyers", en: "Souvenirs", fa: "سوغاتی‌ها" },
        { board: "prediction", en: "Seers", fa: "پیشگوها" },
        { board: "visitor", en: "Spectators", fa: "تماشاگرها" }
    ]

    Component.onCompleted: {
        champions.boardItemsParent = list
        champions.winners = [first, second, third]
        champions.userleaderBoardItem = own
        champions.timerLbl = left.countdown
        champions.profileCard = card
    }
    en: "Champions"; fa: "قهرمانان"
    tools: [TimeLeft { id: left; active: champions.ends }]

    // One of the three steps of the podium.
    component Step: UILeaderBoardItem {
        id: step
        property int place
        readonly property int rise: [196, 152, 124][place - 1]
        readonly property color tone: Theme.medals[place - 1]
        active: false
        width: 216; height: 424
        basePlayer: look; playerScoreLbl: score
        PlayerView { id: look; frame: portrait; name: title }
        Plate {
            y: parent.height - step.rise; width: parent.width; height: step.rise
            radius: 30; lowerRadius: 0; color: Qt.lighter(step.tone, 1.12); lower: Qt.darker(step.tone, 1.5)
            shadow: 8
        }
        NumberLabel {
            y: parent.height - step.rise + 4; width: parent.width; height: 76
            text: step.place
            alignment: Qt.AlignCenter; color: Qt.darker(step.tone, 2); font: Theme.huge
        }
        Row {
            visible: !!step.reward
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height - 46; height: 40; spacing: 8
            Picture {
                anchors.verticalCenter: parent.verticalCenter; width: 38; height: 38
                source: step.rewardIcon
            }
            NumberLabel {
                height: 40
                text: step.reward
                alignment: Qt.AlignVCenter; color: Theme.ink; font: Theme.label
            }
        }
        Picture {
            active: step.place === 1
            x: -52; y: -42; width: 320; height: 320
            source: "particles/glow"; tint: Theme.glow; opacity: 0.55
        }
        AvatarFrame {
            id: portrait
            x: (parent.width - width) / 2; y: parent.height - step.rise - height - 70
            width: step.place === 1 ? 138 : 112; height: width
            plate: false
        }
        Button { anchors.fill: portrait; onClicked: look.OnClickAvatar() }
        Caption {
            id: title
            x: 6; y: parent.height - step.rise - 66; width: parent.width - 12; height: 36
            maxLines: 1; shrinks: true; font: Theme.label
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height - step.rise - 32; height: 30; spacing: 4
            Picture { width: 28; height: 28; source: step.icon }
            NumberLabel {
                id: score
                height: 30
                alignment: Qt.AlignVCenter; color: Theme.saffron; font: Theme.label
            }
        }
    }
    component Rank: UILeaderBoardItem {
        id: rankRow
        property alias mine: player.mine
        width: 720; height: 104
        basePlayer: look; playerScoreLbl: score; rewardLbl: player.note
        PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge; opens: true }
        PlayerRow {
            id: player
            x: 20; height: 104
            place: rankRow.rank || ""
            onClicked: rankRow.mine ? look.OnClickAvatar() : rankRow.GetProfile()
            Picture { width: 42; height: 42; source: rankRow.icon }
            NumberLabel {
                id: score
                width: implicitWidth; height: 42
                color: Theme.ivory; alignment: Qt.AlignVCenter; font: Theme.label
            }
        }
    }
    Component {
        id: card
        LeaderboardProfile {
            id: about
            width: 720; height: champions.profileSize
            achievements: medals; honorCups: cups
            component Strip: ProfileStrip {
                id: strip
                property alias none: nothing
                x: Theme.from(36, width, 720); y: 12; width: 506; height: 100
                list: view
                SideList {
                    id: view; active: strip.phase === FetchedList.Filled
                    anchors.fill: parent
                    spacing: 12; padding: 10
                }
                Caption {
                    id: nothing; active: strip.phase === FetchedList.Empty
                    anchors.fill: parent
                    color: Theme.mist; font: Theme.label
                }
            }
            onVisibleChanged: if (visible) opening.restart()
            NumberAnimation { id: opening; target: body; property: "opacity"; from: 0; to: 1; duration: 180 }
            SceneObject {
                id: body
                anchors.fill: parent
                Plate {
                    x: 36; y: -6; width: 648; height: parent.height - 2
                    radius: 30; lowerRadius: 30; color: Theme.deep; edge: Theme.line; edgeWidth: 2
                }
                Strip {
                    id: medals; active: !about.showsCups
                    rowSize: 190
                    none { en: "No achievements yet"; fa: "هنوز دستاوردی نیست" }
                    row: Component { AchievementBadge { height: 100 } }
                }
                Strip {
                    id: cups; active: about.showsCups
                    rowSize: 88
                    none { en: "No cups yet"; fa: "هنوز جامی نیست" }
                    row: Component {
                        HonorCupHelper {
                            id: cup
                            width: 88; height: 100
                            Picture { y: 4; width: 88; height: 92; source: cup.picture }
                        }
                    }
                }
                Picture {
                    x: Theme.from(550, width, 720); y: 18; width: 62; height: 88
                    source: about.backCard
                }
                Picture {
                    x: Theme.from(606, width, 720); y: 18; width: 62; height: 88
                    source: about.frontCard
                }
                ActionButton {
                    x: 210; y: 112; width: 300; height: 68
                    face: Theme.raised; ink: Theme.ivory; icon: "person"
                    en: "View profile"; fa: "دیدن پروفایل"
                    onClicked: about.ShowProfile()
                }
            }
        }
    }

    Tabs {
        x: 20; y: 18
        names: page.boards; chosen: page.boards.findIndex(each => each.board === champions.currentBoard)
        onPicked: index => champions.Leaderboard(page.boards[index].board)
    }
    Step { id: second; x: 30; y: 108; place: 2 }
    Step { id: third; x: 474; y: 108; place: 3 }
    Step { id: first; x: 252; y: 108; place: 1 }
    RowList {
        id: list
        y: first.active ? 532 : 108; height: page.height - 112 - 138 - y
        rowSize: 104
        empty {
            icon: "trophy"
            en: first.active ? "The next places are still free" : "Be the first here!"
            fa: first.active ? "جاهای بعدی خالی است" : "تو اولین نفر باش!"
        }
        row: Component { Rank { } }
    }
    WholeWindow {
        Rectangle {
            y: page.height - 112 - 138 - parent.y; width: parent.width; height: parent.height - y
            color: Theme.bar
        }
    }
    Rank { id: own; active: false; y: page.height - 112 - 120; mine: true }
}
