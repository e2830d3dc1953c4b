import QtQuick
import Tavirel

// A clan: its banner, the goal of its donations, and its members. In his own clan, the player can also
// donate, fight and chat.
Page {
    id: page

    property int tab: 0
    readonly property bool leads: shownClan.isOwn && (clans.isCreator || clans.isAdmin)
    readonly property string goalEn: [
        "The next level", "Endless wars", "Double gifts", "Double points", "Shelter", "The king's stone"
    ][clanShop.donateGoal]
    readonly property string goalFa: [
        "سطح بعدی", "جنگ بی‌پایان", "هدیهٔ دوبرابر", "امتیاز دوبرابر", "پناهگاه", "سنگ شاه"
    ][clanShop.donateGoal]

    Component.onCompleted: {
        clans.membersGrid = members
        clanShop.shopItems = [level, duels, donations, score, shelter, special]
    }
    en: shownClan.isOwn ? "My clan" : "Clan"; fa: shownClan.isOwn ? "اکیپ من" : "اکیپ"
    onVisibleChanged: if (visible) tab = 0
    onBackAsked: clans.ShowClans()
    tools: [
        IconButton { active: clans.hasChat; icon: "chat"; onClicked: clans.OpenChat() },
        IconButton { active: shownClan.isOwn; icon: "mic"; onClicked: clanVoice.ConnectToVoice() },
        IconButton { active: page.leads; icon: "gear"; onClicked: clanSettings.OpenSettings() }
    ]

    component Treasure: ClanShopItem {
        id: item
        property string kind
        readonly property bool ready: state === ClanShopItem.CanUse && !levelNeeded && !limited
        readonly property bool works: state === ClanShopItem.Used
        width: 106; height: 140
        usedTimerText: time
        Button {
            anchors.fill: parent
            usable: !item.levelNeeded && !item.limited
            onClicked: item.Press()
            Picture {
                active: item.works || item.state === ClanShopItem.Chosen
                x: -22; y: -30; width: 150; height: 150
                source: "particles/glow"; tint: Theme.glow; opacity: 0.55
            }
            Picture {
                x: 13; y: 4; width: 80; height: 80
                source: item.kind === "level" ? "tokens/xp" : "stones/" + item.kind
                tint: item.levelNeeded || item.limited ? Theme.quiet : "white"
            }
            Plate {
                x: 2; y: 94; width: 102; height: 36
                radius: 18; color: item.works ? Theme.saffron : item.ready ? Theme.turquoise : Theme.dim
                edge: item.state === ClanShopItem.Chosen ? Theme.saffron : "transparent"; edgeWidth: 2
            }
            Caption {
                active: !item.works
                x: 8; y: 94; width: 90; height: 36
                en: item.levelNeeded ? "Level " + item.levelNeeded
                    : item.limited ? "Used up"
                    : item.ready ? "Use"
                    : Math.floor(100 * item.donate / Math.max(1, item.maxDonate)) + "%"
                fa: item.levelNeeded ? "سطح " + item.levelNeeded
                    : item.limited ? "تمام شد"
                    : item.ready ? "فعال کن"
                    : Math.floor(100 * item.donate / Math.max(1, item.maxDonate)) + "%"
                color: item.ready ? Theme.ink : Theme.ivory; maxLines: 1; shrinks: true; font: Theme.small
            }
            Countdown {
                id: time; active: item.works
                brief: true
                x: 6; y: 94; width: 94; height: 36
                alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.small
            }
        }
    }

    // --- the banner, and the goal of the donations
    Picture {
        x: Theme.from(-110, width, 720); y: -150; width: 560; height: 560
        source: "particles/glow"; tint: Theme.glow; opacity: 0.45
    }
    Plate {
        x: 20; y: 56; width: 680; height: 356
        radius: 46; color: Theme.paper; lower: Theme.paperEnd; shadow: 18
    }
    ClanBanner {
        x: Theme.from(42, width, 720); y: 14; width: 164; height: 201
        flag: shownClan.flag; border: shownClan.border
    }
    Caption {
        x: Theme.from(228, 452, 720); y: 68; width: 452; height: 56
        alignment: Theme.start | Qt.AlignVCenter
        text: shownClan.clanName
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.title
    }
    Rows {
        x: Theme.from(224, width, 720); y: 124; across: true; spacing: 12; mirrored: Language.farsi
        Stat { icon: "cup"; label.text: Theme.grouped(shownClan.cup); font: Theme.label }
        Stat {
            icon: "friends"; tone: Theme.felt; label.text: shownClan.capacity + " / " + shownClan.membersCap
            font: Theme.label
        }
        Stat { icon: "star"; tone: Theme.felt; label.text: shownClan.level; font: Theme.label }
    }
    Rows {
        x: Theme.from(228, width, 720); y: 172; across: true; spacing: 14; mirrored: Language.farsi
        Caption {
            width: implicitWidth; height: 36
            en: (shownClan.index > 0 ? "Place " + shownClan.index + " · " : "")
                + "Wars left: " + shownClan.wars + " / " + shownClan.level
            fa: (shownClan.index > 0 ? "رتبهٔ " + shownClan.index + " · " : "")
                + "جنگ باقی‌مانده " + shownClan.wars + " از " + shownClan.level
            color: Theme.faded; maxLines: 1; font: Theme.note
        }
        StoneMarks { stones: shownClan.stones }
    }
    Plate { x: 40; y: 224; width: 640; height: 170; radius: 32; color: Theme.sand }
    Picture {
        x: Theme.from(56, width, 720); y: 238; width: 86; height: 86
        source: shownClan.isOwn
            && clanShop.donateGoal > 0 ? "stones/"
                + ["", "duels", "donations", "score", "shelter", "special"][clanShop.donateGoal]
            : "tokens/xp"
    }
    Caption {
        x: Theme.from(158, 300, 720); y: 236; width: 300; height: 44
        alignment: Theme.start | Qt.AlignVCenter
        en: shownClan.isOwn ? page.goalEn : "The next level"; fa: shownClan.isOwn ? page.goalFa : "سطح بعدی"
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.row
    }
    Caption {
        x: Theme.from(158, 300, 720); y: 278; width: 300; height: 40
        alignment: Theme.start | Qt.AlignVCenter
        en: shownClan.isOwn ? "Everyone chips in"
            : shownClan.open ? "From level " + shownClan.minLevel
            : "Closed to new members"
        fa: shownClan.isOwn ? "همه برایش هدیه می‌دهیم"
            : shownClan.open ? "از سطح " + shownClan.minLevel
            : "فعلاً عضو تازه نمی‌گیرد"
        color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
    }
    ActionButton {
        active: shownClan.isOwn
        usable: clanShop.collected < clanShop.needed
        x: Theme.from(462, width, 720); y: 238; width: 200; height: 92
        icon: "ticket"; token: true
        en: "Give"; fa: "بده"
        onClicked: clanShop.DonatePanel()
    }
    ActionButton {
        active: !shownClan.isOwn
        x: Theme.from(462, width, 720); y: 238; width: 200; height: 92
        en: "Join"; fa: "عضو شو"
        onClicked: clans.SendJoinRequest()
    }
    ProgressBar {
        readonly property int given: shownClan.isOwn ? clanShop.collected : shownClan.donate
        readonly property int whole: shownClan.isOwn ? clanShop.needed : shownClan.donateMax
        x: 60; y: 344; width: 600; height: 34; light: true
        value: whole > 0 ? given / whole : 0
        count: Theme.grouped(given) + " / " + Theme.grouped(whole)
    }

    // --- its stones, only for its creator
    SceneObject {
        id: stones
        active: shownClan.isOwn && clans.isCreator
        x: 20; y: 428; width: 680; height: 152
        Panel { anchors.fill: parent }
        Rows {
            x: 10; y: 10; across: true; spacing: 5; mirrored: Language.farsi
            Treasure { id: level; kind: "level" }
            Treasure { id: duels; kind: "duels" }
            Treasure { id: donations; kind: "donations" }
            Treasure { id: score; kind: "score" }
            Treasure { id: shelter; kind: "shelter" }
            Treasure { id: special; kind: "special" }
        }
    }

    // --- its members, and its description
    Tabs {
        id: tabs
        x: 20; y: stones.active ? 594 : 428
        names: [{ en: "Members", fa: "اعضا" }, { en: "About", fa: "دربارهٔ اکیپ" }]
        chosen: page.tab
        onPicked: index => page.tab = index
    }
    RowList {
        id: members
        active: page.tab === 0
        y: tabs.y + 80; height: page.height - 112 - y
        rowSize: 104
        empty { icon: "friends"; en: "Nobody here"; fa: "کسی اینجا نیست" }
        row: Component {
            ClanMemberObj {
                id: member
                width: 720; height: 104
                basePlayer: look
                PlayerView {
                    id: look
                    frame: player.frame; name: player.name; badge: player.badge; opens: true
                }
                PlayerRow {
                    id: player
                    x: 20; height: 104
                    mine: member.mine
                    frame.crown.active: member.creator
                    note {
                        en: [
                            member.creator ? "Founder" : member.admin ? "Admin" : "Member",
                            member.dueller ? "fighter" : "",
                            member.warCount > 0
                                ? member.warCount + (member.warCount === 1 ? " war" : " wars") : ""
                        ].filter(part => part).join(", ")
                        fa: [
                            member.creator ? "بنیان‌گذار" : member.admin ? "مدیر" : "عضو",
                            member.dueller ? "جنگجو" : "",
                            member.warCount > 0 ? member.warCount + " جنگ" : ""
                        ].filter(part => part).join("، ")
                    }
                    onClicked: member.ShowMenu()
                    Stat {
                        icon: "cup"; label.text: Theme.grouped(member.clanWarScore); ink: Theme.ivory
                        font: Theme.label
                    }
                    Stat {
                        icon: "ticket"; label.text: Theme.grouped(member.donate); ink: Theme.ivory
                        font: Theme.label
                    }
                }
            }
        }
    }
    ScrollView {
        active: page.tab === 1
        y: tabs.y + 90; width: 720; height: page.height - 112 - y
        vertical: true
        content: about
        Rows {
            id: about
            side: 20; spacing: 12
            Panel {
                active: !!shownClan.bio; width: 680; height: bio.height + 40; light: true
                Caption {
                    id: bio
                    x: 28; y: 20; width: 624; height: implicitHeight
                    alignment: Theme.start
                    text: shownClan.bio
                    color: Theme.ink; font: Theme.text
                }
            }
            ListRow {
                width: 680
                icon: "rows"
                en: "Clan rules"; fa: "قوانین اکیپ"
                onClicked: clans.showClanRules()
            }
            ListRow {
                width: 680
                icon: "trophy"
                en: "Cups of honour"; fa: "جام‌های افتخار"
                usable: shownClan.cups.length > 0
                subEn: shownClan.cups.length ? shownClan.cups.length : "None yet"
                subFa: shownClan.cups.length ? shownClan.cups.length : "هنوز ندارد"
                onClicked: clans.OpenClanChamberOfHonorPanel()
            }
            ListRow {
                active: shownClan.isOwn
                width: 680
                icon: "duel"
                en: "Private duels"; fa: "دوئل خصوصی"
                usable: season.seasonStatus !== ClanSeason.Active
                subEn: usable ? "Against clan members" : "Not during the season"
                subFa: usable ? "با عضوهای اکیپ" : "در طول فصل نمی‌شود"
                onClicked: clans.OpenClanPrivateDuelPanel()
            }
            ListRow {
                active: shownClan.isOwn
                width: 680
                icon: "exit"
                en: "Leave the clan"; fa: "خروج از اکیپ"
                onClicked: clans.LeaveClan()
            }
        }
    }
}
