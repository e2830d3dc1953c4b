import QtQuick
import Tavirel

// The running tournament: its prizes, its leaderboard and the player's place.
Page {
    id: page

    Component.onCompleted: {
        tournament.leaderBoardPanelScroller = view
        tournament.leaderBoardTimerText = left.countdown
        tournament.leaderBoardMembersParent = rows
        tournament.member = member
        tournament.prizes = [first.things, second.things, third.things]
        tournament.userLeaderBoardItem = own
    }
    en: "Tournament"; fa: "تورنومنت"
    tools: [TimeLeft { id: left }, IconButton { icon: "help"; onClicked: ui.OpenPopup(rules) }]

    component Prize: SceneObject {
        property int place
        property alias things: list
        readonly property color tone: Theme.medals[place - 1]
        width: 212; height: 164
        Plate {
            anchors.fill: parent
            radius: 32; color: Qt.lighter(parent.tone, 1.1); lower: Qt.darker(parent.tone, 1.45); shadow: 8
        }
        Picture { x: 80; y: -28; width: 52; height: 52; source: "ui/medal" + parent.place }
        NumberLabel {
            x: 80; y: -23; width: 52; height: 52
            text: parent.place
            alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.small
        }
        RewardRows {
            id: list
            x: (212 - width) / 2; y: 26 + (134 - height) / 2; spacing: 2
            scale: Math.min(1, 134 / height)
            tile: Component {
                RewardTile {
                    width: amount.text ? 46 + amount.implicitWidth : 56; height: amount.text ? 38 : 56
                    picture: main; second: other; name: caption; value: amount
                    Picture { id: main; width: parent.height; height: width }
                    Picture { id: other; active: false; x: 36; y: 22; width: 34; height: 34 }
                    NumberLabel {
                        id: amount
                        x: 46; width: implicitWidth; height: 38
                        alignment: Qt.AlignVCenter; color: Theme.ink; font: Theme.label
                    }
                    Caption { id: caption; active: false }
                }
            }
        }
    }
    component Rank: TournamentMemberHelper {
        id: rankRow
        property alias mine: player.mine
        width: 680; height: 104
        basePlayer: look; playerScoreTxt: points.label; noteReward: player.note; rewards: won
        PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge }
        PlayerRow {
            id: player
            height: 104
            place: rankRow.mine && !tournament.place ? "" : rankRow.rank
            note.active: !!note.text || won.width > 0 // keeps space for the prizes
            onClicked: look.OnClickAvatar()
            Stat { id: points; icon: "star"; tone: Theme.saffron; ink: Theme.ivory; font: Theme.label }
        }
        RewardRows {
            id: won
            x: Theme.from(200, width, 680); y: 56; across: true; spacing: 4; mirrored: Language.farsi
            tile: Component {
                RewardTile {
                    width: amount.text ? amount.implicitWidth + 46 : 46; height: 38
                    picture: main; second: other; name: caption; value: amount
                    Picture { id: main; width: 36; height: 36 }
                    Picture { id: other; active: false; x: 20; y: 12; width: 24; height: 24 }
                    NumberLabel {
                        id: amount
                        x: 40; width: implicitWidth; height: 36
                        alignment: Qt.AlignVCenter; color: Theme.mist; font: Theme.small
                    }
                    Caption { id: caption; active: false }
                }
            }
        }
    }
    Component { id: member; Rank { } }

    ScrollView {
        id: view
        width: 720; height: page.height - 112 - 262
        content: SceneObject {
            width: 720; height: rows.y + rows.height + 20

            // The cup, in front of a square in Isfahan.
            Picture { x: 20; y: 16; width: 680; height: 534; source: "maps/isfahan" }
            LoadBanner {
                x: 20; y: 16; width: 680; height: 534
                url: Language.farsi ? tournaments.mainPanelFaImageUrl : tournaments.mainPanelEnImageUrl
                img: banner
                onUrlChanged: GetImage()
                Picture { id: banner; anchors.fill: parent }
            }
            Plate {
                x: 20; y: 250; width: 680; height: 302
                radius: 0; lowerRadius: 48; color: "transparent"; lower: Theme.shade
            }
            Picture {
                x: 110; y: -60; width: 500; height: 500
                source: "particles/glow"; tint: Theme.glow; opacity: 0.7
            }
            RotateRenderTextureHelper {
                id: cup
                x: 225; y: 8; width: 270; height: 270
                Solid {
                    anchors.fill: parent
                    turn: cup.turn; source: "treasures/medallion"; inside: "tokens/coin"
                }
            }
            Plate { x: 70; y: 272; width: 580; height: 62; radius: 31; color: Theme.dim }
            Caption {
                x: 90; y: 272; width: 540; height: 62
                en: tournament.place ? "You're number " + tournament.place : "Win your first points!"
                fa: tournament.place ? "نفر " + tournament.place + " هستی" : "اولین امتیازت را بگیر!"
                maxLines: 1; shrinks: true; font: Theme.heading
            }
            Rows {
                x: 34; y: 372; across: true; spacing: 8; mirrored: Language.farsi
                Prize { id: first; place: 1 }
                Prize { id: second; place: 2 }
                Prize { id: third; place: 3 }
            }
            Button {
                id: booster
                active: boosters.isOffered || !!boosters.multiplier
                usable: boosters.isOffered
                x: 20; y: 570; width: 680; height: 136
                onClicked: boosters.OpenBoostersPanel()
                Plate {
                    anchors.fill: parent
                    radius: 38; color: Theme.ember; lower: Theme.emberDeep; edge: Theme.gold; edgeWidth: 3
                    shadow: 10
                }
                Picture {
                    x: Theme.from(-10, width, 680); y: -20; width: 176; height: 176
                    source: "particles/glow"; tint: Theme.glow; opacity: 0.8
                }
                Picture {
                    x: Theme.from(18, width, 680); y: 8; width: 120; height: 120
                    source: "tokens/booster"
                }
                Caption {
                    x: Theme.from(156, 400, 680); y: 22; width: 400; height: 48
                    alignment: Theme.start | Qt.AlignVCenter
                    en: boosters.multiplier ? "Points × " + boosters.multiplier : "More points"
                    fa: boosters.multiplier ? "امتیاز × " + boosters.multiplier : "امتیاز بیشتر"
                    maxLines: 1; font: Theme.title
                }
                Caption {
                    x: Theme.from(156, 400, 680); y: 72; width: 400; height: 36
                    alignment: Theme.start | Qt.AlignVCenter
                    en: boosters.multiplier ? "Your booster is on" : "A booster makes every game count more"
                    fa: boosters.multiplier ? "شتاب‌دهنده‌ات روشن است" : "با شتاب‌دهنده هر بازی بیشتر می‌ارزد"
                    color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.label
                }
                Icon {
                    active: boosters.isOffered
                    x: Theme.from(612, width, 680); y: 46
                    name: Language.farsi ? "back" : "forward"; size: 44
                }
            }
            Rows { id: rows; x: 20; y: booster.active ? 726 : 570; spacing: 8 }
        }
    }
    WholeWindow {
        Rectangle {
            y: page.height - 112 - 262 - parent.y; width: parent.width; height: parent.height - y
            color: Theme.bar
        }
    }
    Rank { id: own; x: 20; y: page.height - 112 - 250; mine: true }
    ActionButton {
        x: 60; y: page.height - 112 - 132; width: 600; height: 116
        en: "Play for points"; fa: "بازی برای امتیاز"
        onClicked: tournament.Play()
    }
}
