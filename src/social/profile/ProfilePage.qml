import QtQuick
import Tavirel

// The profile of a player.
Popup {
    id: screen

    signal closeAsked()

    Component.onCompleted: {
        profile.mainScroller = scroller
        profile.avatarsSection = portraits
        profile.citySection = city
        profile.souvenirs = souvenirs
        profile.player = look
        profile.onlineGraph = chart
        profile.honorCups = cups.strip
        profile.achievements = medals.strip
        profile.friends = people.strip
        watchers.visitors = guests.strip
        profile.avatars = portraits.strip
        profile.borders = frames.strip
        profile.backCards = backs.strip
        profile.frontCards = fronts.strip
    }
    active: false
    anchors.fill: parent
    onBackAsked: closeAsked()

    readonly property bool mine: profile.isLocalPlayer

    component Heading: Caption {
        x: 34; width: 652; height: 44
        alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; font: Theme.row
    }
    component Fact: SceneObject {
        id: fact
        property alias icon: token.source
        property alias en: label.en
        property alias fa: label.fa
        property int number: 0
        property string unit
        property real shown: number * screen.counted
        width: 158; height: 148
        Plate { anchors.fill: parent; radius: 30; color: Theme.sand }
        Picture { id: token; x: 53; y: 10; width: 52; height: 52 }
        NumberLabel {
            x: 6; y: 62; width: 146; height: 46
            text: screen.shown ? Theme.grouped(Math.round(fact.shown)) + fact.unit : "–"
            alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.row
        }
        Caption {
            id: label
            x: 6; y: 104; width: 146; height: 32
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.small
        }
    }
    component Shelf: SceneObject {
        id: shelf
        property alias en: heading.en
        property alias fa: heading.fa
        property alias none: nothing
        property alias strip: things
        property alias row: things.row
        property alias rowSize: things.rowSize
        property int tall: 150
        property alias hasMore: more.active
        signal moreAsked()
        width: 720; height: tall + 48
        Heading { id: heading }
        Button {
            id: more
            active: false
            x: Theme.from(500, width, 720); y: -14; width: 190; height: 66
            onClicked: shelf.moreAsked()
            Caption {
                anchors.fill: parent
                alignment: Theme.end | Qt.AlignVCenter
                en: "See all"; fa: "همه"
                color: more.pressed ? Theme.ivory : Theme.saffron; font: Theme.label
            }
        }
        Panel {
            x: 20; y: 48; width: 680; height: shelf.tall
            ProfileStrip {
                id: things
                width: 680; height: shelf.tall
                list: view
                SideList {
                    id: view
                    active: things.phase === FetchedList.Filled
                    width: 680; height: shelf.tall
                    spacing: 14; padding: 22
                }
                Caption {
                    id: nothing; active: things.phase === FetchedList.Empty
                    x: 20; width: 640; height: shelf.tall
                    en: "Nothing yet"; fa: "هنوز چیزی نیست"
                    color: Theme.mist; maxLines: 2; font: Theme.label
                }
            }
        }
    }
    component Garment: ProfileClothing {
        id: garment
        property int wide: 104
        default property alias content: piece.data
        width: wide; height: 170
        Button {
            id: piece
            y: 14; width: garment.wide; height: 142
            onClicked: garment.OnClickSelect()
            Plate {
                anchors { fill: parent; margins: -7 }
                radius: 24
                color: garment.selected ? Theme.cardLit : "transparent"
                edge: garment.selected ? Theme.saffron : "transparent"; edgeWidth: garment.selected ? 4 : 0
            }
        }
    }
    component Person: UiFriendRequest {
        id: one
        width: 112; height: 158; basePlayer: his
        PlayerView { id: his; frame: face; name: called }
        Button {
            anchors.fill: parent; onClicked: one.ShowProfile()
            AvatarFrame { id: face; x: 10; y: 16; width: 92; height: 92; plate: false }
            Caption {
                id: called
                y: 114; width: 112; height: 32
                maxLines: 1; shrinks: true; font: Theme.small
            }
        }
    }
    component CardOf: Garment { id: card; wide: 96; Picture { width: 96; height: 138; source: card.picture } }

    // The name and the avatar are shown at once, and the rest when it is loaded.
    readonly property bool shown: profile.phase === ProfileHelper.Shown
    property real counted: 1 // the numbers count up when a profile opens
    onShownChanged: if (shown) counting.restart()
    onVisibleChanged: if (visible) arriving.restart()
    NumberAnimation {
        id: counting
        target: screen; property: "counted"; from: 0; to: 1; duration: 520; easing.type: Easing.OutCubic
    }
    NumberAnimation {
        id: arriving
        target: portrait; property: "scale"; from: 1.25; to: 1; duration: 260; easing.type: Easing.OutBack
    }

    Touchable { anchors.fill: parent; Felt { } }
    Page {
        id: page
        active: true
        en: screen.mine ? "My profile" : "Profile"; fa: screen.mine ? "پروفایل من" : "پروفایل"
        onBackAsked: screen.closeAsked()
        tools: [
            IconButton { active: screen.shown && !screen.mine; icon: "flag"; onClicked: complaint.Open() }
        ]

        Notice {
            active: !screen.shown
            anchors { centerIn: parent; verticalCenterOffset: profile.isKnown ? who.height / 2 : 0 }
            readonly property bool gone: profile.phase === ProfileHelper.Gone
            loading: profile.phase === ProfileHelper.Loading
            icon: gone ? "person" : "offline"
            en: loading ? "One moment"
                : gone ? "This player isn't here any more"
                : "Something went wrong. Please try again."
            fa: loading ? "یک لحظه"
                : gone ? "این بازیکن دیگر اینجا نیست"
                : "مشکلی پیش آمد، دوباره امتحان کن"
            action { en: loading || gone ? "" : "Try again"; fa: loading || gone ? "" : "دوباره" }
            onActed: profiles.Retry()
        }
        ScrollView {
            id: scroller
            active: screen.shown || profile.isKnown
            width: 720; height: screen.shown ? parent.height : who.y + who.height
            content: sections
            Rows {
                id: sections
                width: 720; spacing: 18; margin: 16

                SceneObject { // name and avatar, on a card
                    id: who
                    width: 720; height: card.y + card.height
                    Picture {
                        x: 60; y: -150; width: 600; height: 600
                        source: "particles/glow"; tint: Theme.glow; opacity: 0.45
                    }
                    Plate {
                        id: card
                        x: 20; y: 96; width: 680; height: 582
                        radius: 48; color: Theme.paper; lower: Theme.paperEnd; shadow: 20
                    }
                    AvatarFrame { id: portrait; x: 262; y: 2; width: 196; height: 196; plate: false }
                    PlayerView {
                        id: look
                        frame: portrait; name: title; badge: mark; vipObj: vip; vipImage: vip
                    }
                    Button { // opens the list of his avatars
                        id: other
                        active: screen.mine && screen.shown
                        anchors.fill: portrait
                        onClicked: profile.OnClickEditAvatar()
                        Plate {
                            x: 138; y: 4; width: 56; height: 56
                            radius: 28; color: other.pressed ? Theme.turquoiseDeep : Theme.turquoise
                            edge: Theme.paper; edgeWidth: 4
                        }
                        Icon { x: 152; y: 18; name: "edit"; size: 28 }
                    }
                    IconButton {
                        active: !screen.mine
                        x: Theme.from(44, width, 720); y: 118; width: 84; height: 84
                        icon: "chat"; face: Theme.sandDeep; tone: Theme.felt
                        onClicked: profile.ChatBtn()
                    }
                    IconButton {
                        active: !screen.mine
                        x: Theme.from(592, width, 720); y: 118; width: 84; height: 84
                        icon: "gift"; face: Theme.sandDeep; tone: Theme.pomegranate
                        onClicked: ui.OpenPopup(presents)
                    }
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 206; height: 62; spacing: 10
                        layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                        Caption {
                            id: title
                            width: Math.min(implicitWidth, 500); height: 62
                            color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.large
                        }
                        Picture {
                            id: mark; active: false
                            anchors.verticalCenter: parent.verticalCenter; width: 42; height: 42
                            source: "badges/blue"
                        }
                        Picture {
                            id: vip; active: false
                            anchors.verticalCenter: parent.verticalCenter; width: 42; height: 42
                            source: "badges/vip"
                        }
                    }
                    Button {
                        id: number
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 258; width: numberLine.width + 40; height: 44
                        onClicked: profile.CopyId()
                        Row {
                            id: numberLine
                            anchors.centerIn: parent
                            spacing: 10; opacity: number.pressed ? 0.5 : 1
                            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                            Caption {
                                width: Math.min(implicitWidth, 540); height: 32
                                en: "ID " + profile.shownId; fa: "شناسه " + profile.shownId
                                color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
                            }
                            Icon {
                                anchors.verticalCenter: parent.verticalCenter
                                name: "copy"; size: 24; tone: Theme.faded
                            }
                        }
                    }
                    Caption {
                        active: screen.shown
                        x: 60; y: 298; width: 600; height: 72
                        en: profile.bio
                            || (screen.mine ? "Say something about yourself" : "Nothing written yet")
                        fa: profile.bio
                            || (screen.mine ? "چیزی دربارهٔ خودت بنویس" : "چیزی دربارهٔ خودش ننوشته")
                        color: profile.bio ? Theme.ink : Theme.faded; maxLines: 2; shrinks: true
                        font: Theme.text
                    }
                    Rows {
                        x: 34; y: 384; across: true; mirrored: Language.farsi; spacing: 7
                        Fact { icon: "tokens/xp"; number: chart.games; en: "Online games"; fa: "بازی آنلاین" }
                        Fact { icon: "tokens/crown"; number: chart.wins; en: "Online wins"; fa: "برد آنلاین" }
                        Fact {
                            icon: "tokens/cup"
                            number: chart.games ? Math.round(100 * chart.wins / chart.games) : 0; unit: "%"
                            en: "Won"; fa: "برد"
                        }
                        Fact { icon: "reactions/rose"; number: profile.likes; en: "Likes"; fa: "پسند" }
                    }
                    Rows {
                        x: 44; y: 552; across: true; mirrored: Language.farsi; spacing: 16
                        ActionButton {
                            active: screen.mine
                            width: 308; height: 104
                            en: "Change name"; fa: "تغییر نام"
                            icon: "edit"; font: Theme.row
                            onClicked: nameAndBio.OpenName()
                        }
                        ActionButton {
                            active: screen.mine
                            width: 308; height: 104
                            en: "About you"; fa: "دربارهٔ تو"
                            icon: "edit"; face: Theme.turquoise; font: Theme.row
                            onClicked: nameAndBio.OpenBio()
                        }
                        ActionButton {
                            active: !screen.mine
                            width: 632; height: 104
                            en: profile.isYourFriend ? "You're friends" : "Add friend"
                            fa: profile.isYourFriend ? "دوست توست" : "دوست شویم"
                            icon: profile.isYourFriend ? "check" : "plus"; usable: !profile.isYourFriend
                            onClicked: profile.SendFriendRequest()
                        }
                    }
                }
                ListRow {
                    active: screen.mine && (!!profile.phoneNumber || profile.needsNumber)
                    width: 680; icon: "phone"
                    en: profile.phoneNumber || "Add your phone number"
                    fa: profile.phoneNumber || "شماره‌ات را ثبت کن"
                    subEn: profile.phoneNumber ? "Only you can see it" : "So you never lose your game"
                    subFa: profile.phoneNumber ? "کس دیگری آن را نمی‌بیند" : "تا بازی‌ات هیچ‌وقت گم نشود"
                    onClicked: if (!profile.phoneNumber) profile.RegisterNumber()
                }
                ListRow {
                    width: 680; icon: "gift"
                    en: birthday.text
                        || (screen.mine ? "When's your birthday?"
                            : birthday.isHidden ? "Birthday is private" : "Birthday unknown")
                    fa: birthday.text
                        || (screen.mine ? "تولدت کی است؟"
                            : birthday.isHidden ? "تولدش را پنهان کرده" : "تولدش معلوم نیست")
                    subEn: birthday.text ? "Birthday" : screen.mine ? "Others can send you gifts" : ""
                    subFa: birthday.text ? "تولد" : screen.mine ? "تا دیگران برایت هدیه بفرستند" : ""
                    listens: screen.mine
                    onClicked: birthday.Open()
                    Icon {
                        active: screen.mine
                        name: birthday.isLocked ? "lock" : "edit"; size: 34; tone: Theme.mist
                    }
                }
                ListRow {
                    id: city
                    active: profile.hasCity
                    width: 680; icon: "city"
                    en: screen.mine ? "My city" : "Visit the city"; fa: screen.mine ? "شهر من" : "دیدن شهرش"
                    readonly property string likes: Theme.grouped(profile.likes)
                    subEn: likes + (profile.likes === 1 ? " like" : " likes"); subFa: likes + " پسند"
                    onClicked: profile.OnClickOpenCity()
                    Icon { name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.mist }
                }
                SceneObject { id: souvenirs; active: height > 0; width: 720; height: childrenRect.height }
                SceneObject {
                    width: 720; height: 240
                    Heading { en: "Plays with"; fa: "بازی می‌کند با" }
                    Panel {
                        x: 20; y: 48; width: 680; height: 192
                        Picture {
                            x: Theme.from(26, width, 680); y: 16; width: 112; height: 160
                            source: profile.selectedBackCard
                        }
                        Picture {
                            x: Theme.from(122, width, 680); y: 16; width: 112; height: 160
                            source: profile.selectedFrontCard
                        }
                        Button {
                            active: !!profile.clanName
                            x: Theme.from(248, width, 680); y: 14; width: 418; height: 164
                            onClicked: profile.ShowClan()
                            Plate {
                                anchors.fill: parent
                                radius: 26; color: Theme.raised
                                visible: parent.pressed
                            }
                        }
                        Picture {
                            active: !!profile.clanName
                            x: Theme.from(256, width, 680); y: 46; width: 92; height: 100
                            source: "flags/" + profile.clanFlag
                        }
                        Caption {
                            x: Theme.from(profile.clanName ? 364 : 262, width, 680); y: 46
                            width: profile.clanName ? 296 : 398; height: 50
                            alignment: Theme.start | Qt.AlignVCenter
                            en: profile.clanName || "Not in a clan yet"
                            fa: profile.clanName || "هنوز در اکیپی نیست"
                            maxLines: 1; shrinks: true; font: Theme.row
                        }
                        Caption {
                            active: !!profile.clanName
                            x: Theme.from(364, width, 680); y: 98; width: 296; height: 38
                            alignment: Theme.start | Qt.AlignVCenter
                            en: "Clan level " + profile.clanLevel; fa: "اکیپ سطح " + profile.clanLevel
                            color: Theme.mist; maxLines: 1; font: Theme.note
                        }
                    }
                }
                Shelf {
                    id: people
                    en: "Friends"; fa: "دوستان"
                    none {
                        en: profile.hidesFriends ? "Friends are private" : "No friends yet"
                        fa: profile.hidesFriends ? "دوستانش را پنهان کرده"
                            : screen.mine ? "هنوز دوستی نداری"
                            : "هنوز دوستی ندارد"
                    }
                    tall: 158; rowSize: 112
                    row: Component { Person { } }
                }
                ListRow {
                    active: watchers.isForSale
                    width: 680; icon: "eye"
                    en: "Who viewed my profile?"; fa: "کی پروفایلم را دیده؟"
                    subEn: watchers.days + (watchers.days === "1" ? " day" : " days")
                    subFa: watchers.days + " روز"
                    onClicked: watchers.Buy()
                    ActionButton {
                        width: 220; height: 78
                        en: watchers.priceEn; fa: watchers.priceFa
                        onClicked: watchers.Buy()
                    }
                }
                Shelf {
                    id: guests
                    active: watchers.isShown && !watchers.isForSale
                    en: "Who viewed this profile"; fa: "این پروفایل را دیده‌اند"
                    none { en: "No visitors yet"; fa: "هنوز کسی سر نزده" }
                    tall: 158; rowSize: 112
                    row: Component { Person { } }
                }
                Shelf {
                    id: cups
                    en: "Cups of honour"; fa: "جام‌های افتخار"
                    none { en: "No cups yet"; fa: "هنوز جامی نیست" }
                    tall: 140; rowSize: 104
                    hasMore: strip.number > 0
                    onMoreAsked: profile.OnClickShowAllHonorCups()
                    row: Component {
                        HonorCupHelper {
                            id: cup
                            width: 104; height: 140
                            Picture {
                                y: 14; width: 104; height: 112; scale: cup.pressed ? 1.08 : 1
                                source: cup.picture
                            }
                        }
                    }
                }
                Shelf {
                    id: medals
                    en: "Achievements"; fa: "دستاوردها"
                    none { en: "No achievements yet"; fa: "هنوز دستاوردی نیست" }
                    tall: 110; rowSize: 190
                    row: Component { AchievementBadge { height: 82; transform: Translate { y: 12 } } }
                }
                SceneObject {
                    width: 720; height: 48 + chart.height
                    Heading { en: "Online games"; fa: "بازی‌های آنلاین" }
                    Caption {
                        active: chart.games > 0
                        x: Theme.from(366, width, 720); width: 320; height: 44
                        alignment: Theme.end | Qt.AlignVCenter
                        readonly property string loses: Theme.grouped(chart.loses)
                        en: "Total losses  " + loses; fa: "تعداد کل باخت‌ها  " + loses
                        color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.note
                    }
                    Panel { x: 20; y: 48; width: 680; height: chart.height; ProfileChart { id: chart } }
                }
                Shelf {
                    id: portraits
                    en: "Avatars"; fa: "چهره‌ها"
                    tall: 170; rowSize: 118
                    row: Component {
                        Garment {
                            id: worn
                            wide: 118
                            AvatarFrame {
                                y: 12; width: 118; height: 118
                                plate: false; portrait.source: worn.picture; border.active: false
                            }
                            Button {
                                active: worn.canRemove
                                x: 66; y: -14; width: 66; height: 66
                                onClicked: worn.OnClickRemove()
                                Plate {
                                    x: 14; y: 14; width: 38; height: 38
                                    radius: 19; color: Theme.pomegranateDeep
                                }
                                Icon { x: 21; y: 21; name: "close"; size: 24 }
                            }
                        }
                    }
                }
                Shelf {
                    id: frames
                    en: "Borders"; fa: "قاب‌ها"
                    tall: 170; rowSize: 126
                    row: Component {
                        LegendaryBorderItem {
                            id: border
                            width: 126; height: 170
                            Button {
                                y: 22; width: 126; height: 126
                                onClicked: border.SelectBorderFromProfile()
                                Plate {
                                    anchors { fill: parent; margins: -6 }
                                    radius: 30
                                    color: border.selected ? Theme.cardLit : "transparent"
                                    edge: border.selected ? Theme.saffron : "transparent"
                                    edgeWidth: border.selected ? 4 : 0
                                }
                                Picture { anchors.fill: parent; source: border.picture }
                            }
                        }
                    }
                }
                Shelf {
                    id: backs
                    en: "Card backs"; fa: "پشت کارت‌ها"
                    tall: 170; rowSize: 96; row: Component { CardOf { } }
                }
                Shelf {
                    id: fronts
                    en: "Card faces"; fa: "روی کارت‌ها"
                    tall: 170; rowSize: 96; row: Component { CardOf { } }
                }
                SwitchRow {
                    active: screen.mine
                    width: 680
                    icon: "friends"
                    en: "Everyone can see my friends"; fa: "همه دوستانم را می‌بینند"
                    toggle.on: profile.friendsVisible
                    toggle.onClicked: profile.OnClickVisibilityFriendsToggle()
                }
                SwitchRow {
                    active: screen.mine
                    width: 680
                    icon: "gift"
                    en: "Everyone can see my souvenirs"; fa: "همه سوغاتی‌هایم را می‌بینند"
                    toggle.on: profile.souvenirsVisible
                    toggle.onClicked: profile.OnClickSouvenirsVisibilityToggle()
                }
                SwitchRow {
                    active: screen.mine
                    width: 680
                    icon: "home"
                    en: "City button on the home screen"; fa: "دکمهٔ شهرم در خانه"
                    toggle.on: profile.cityShortcut
                    toggle.onClicked: profile.OnClickSouvenirsCityShortcutToggle()
                }
                Caption {
                    width: 652; height: 36
                    en: "Version " + profile.playerVersion; fa: "نسخهٔ " + profile.playerVersion
                    color: Theme.mist; font: Theme.note
                }
            }
        }
    }
    // blocks touches until the profile is loaded
    Touchable { active: !screen.shown && profile.isKnown; y: 112; width: 720; height: who.height }
    Button { active: chart.hovers; anchors.fill: parent; onPressedChanged: if (pressed) chart.DisableHover() }
}
