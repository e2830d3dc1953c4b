import QtQuick
import Tavirel

// All clans by rank, with the season's prizes.
Page {
    id: page

    Component.onCompleted: {
        clans.clanGrid = rows
        season.seasonTimerText = left.countdown
        season.seasonTimerBanner = own
        season.clanGlobalBanner = picture
        season.bannerSlideShow = slides
    }
    en: "Clans"; fa: "اکیپ‌ها"
    tools: [
        IconButton {
            icon: "retry"; usable: !clans.refreshes; tone: clans.refreshes ? Theme.pomegranate : Theme.ivory
            onClicked: clans.RefreshClans()
        },
        IconButton { icon: "help"; onClicked: clans.OpenClansRulePanel() },
        IconButton {
            active: !ownClan.clanName
            icon: "plus"; face: Theme.turquoise
            onClicked: clans.CreateClanPanel()
        }
    ]

    SlideShow {
        id: slides
        x: 0; y: 26; width: 720; height: 200
        clip: strip.children.length > 1
        grid: strip
        images: [own]
        Rows {
            id: strip
            across: true; spacing: 0
            LoadBanner {
                id: own
                width: 720; height: 200; img: under
                Button {
                    x: 20; width: 680; height: 200
                    onClicked: season.OpenBanner()
                    Plate {
                        anchors.fill: parent
                        radius: 44; color: Theme.pomegranate; lower: Theme.pomegranateDeep
                        edge: season.hasPrize ? Theme.saffron : Theme.blush
                        edgeWidth: season.hasPrize ? 5 : 3
                        shadow: 16
                    }
                    Picture { id: under; anchors.fill: parent }
                    Picture {
                        x: Theme.from(360, width, 680); y: -80; width: 360; height: 360
                        source: "particles/glow"; tint: Theme.glow; opacity: 0.5
                    }
                    Picture {
                        x: Theme.from(436, width, 680); y: 26; width: 122; height: 149; rotation: -12
                        source: "flags/5"
                    }
                    Picture {
                        x: Theme.from(538, width, 680); y: 26; width: 122; height: 149; rotation: 12
                        source: "flags/3"
                    }
                    Picture {
                        x: Theme.from(466, width, 680); y: 8; width: 164; height: 164
                        source: season.hasPrize ? "treasures/gift_gold" : "tokens/cup"
                    }
                    Caption {
                        x: Theme.from(32, 390, 680); y: 18; width: 390; height: 54
                        alignment: Theme.start | Qt.AlignVCenter
                        en: season.seasonName.split("_")[0] || "Clan wars"
                        fa: season.seasonName.split("_").pop() || "جنگ اکیپ‌ها"
                        maxLines: 1; shrinks: true; font: Theme.title
                    }
                    Caption {
                        x: Theme.from(32, 390, 680); y: 72; width: 390; height: 40
                        alignment: Theme.start | Qt.AlignVCenter
                        en: season.hasPrize ? "Tap to collect your prizes"
                            : season.seasonStatus === ClanSeason.Reward ? "Wait for the prizes"
                            : season.seasonStatus === ClanSeason.NextSeason ? "Next season in"
                            : season.firstPrize > 0 ? Theme.grouped(season.firstPrize)
                                + " coins for the best clan"
                            : ""
                        fa: season.hasPrize ? "بزن و جایزه‌هایت را بگیر"
                            : season.seasonStatus === ClanSeason.Reward ? "منتظر جایزه‌ها باش"
                            : season.seasonStatus === ClanSeason.NextSeason ? "تا شروع فصل بعدی"
                            : season.firstPrize > 0 ? Theme.grouped(season.firstPrize)
                                + " سکه برای بهترین اکیپ"
                            : ""
                        color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.label
                    }
                    TimeLeft {
                        id: left; active: !!countdown.text
                        x: Theme.from(30, width, 680); y: 126; height: 46
                    }
                }
            }
        }
        Plate {
            visible: strip.children.length > 1
            x: 300; y: 188; width: 120; height: 6
            radius: 3; color: Theme.dent
        }
        Plate {
            visible: strip.children.length > 1
            x: 300 + Theme.from(0, width, 120); y: 188; width: 120 * slides.progressBar; height: 6
            radius: 3; color: Theme.ivory
        }
    }
    Component {
        id: picture
        LoadBanner {
            id: banner
            width: 720; height: 200; photo: shown
            Button {
                x: 20; width: 680; height: 200
                onClicked: banner.link ? banner.GotoLink() : season.OpenBanner()
                Plate {
                    anchors.fill: parent
                    radius: 44; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3
                    shadow: 16
                }
                RawImage { id: shown; x: 3; y: 3; width: 674; height: 194; radius: 41 }
            }
        }
    }

    // Always shows the first tab, because the others open pages of their own.
    Tabs {
        x: 20; y: 246
        names: [{ en: "Clans", fa: "اکیپ‌ها", open: () => { } }]
            .concat(ownClan.clanName
                ? [{ en: "My clan", fa: "اکیپ من", open: () => clans.ShowMyClan() }] : [])
            .concat([
                { en: "Friends", fa: "دوستان", open: () => clans.ShowFriends() },
                { en: "Chat", fa: "گفتگو", open: () => clans.ShowGlobalChatPanel() }
            ])
        onPicked: index => names[index].open()
    }
    AdvertRow { id: advert; x: 20; y: 336; index: NativeBanner.Clan }
    RowList {
        id: rows
        onRetryAsked: clans.RefreshClans()
        y: 336 + (advert.active ? 122 : 0); height: page.height - 112 - y
        rowSize: 132
        empty {
            readonly property bool closed: season.seasonStatus === ClanSeason.Active
            icon: "clan"; en: "No clans yet"; fa: "هنوز اکیپی نیست"
            subEn: closed ? "Create the first one after the season" : "Create the first one!"
            subFa: closed ? "بعد از پایان فصل، اولین اکیپ را تو بساز" : "اولین اکیپ را تو بساز!"
        }
        row: Component { ClanRow { } }
    }
}
