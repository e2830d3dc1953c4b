import QtQuick
import Tavirel

// The card table. The seats, counterclockwise: the player, his right neighbour, his partner, his left
// neighbour.
HokmUIHelper {
    id: view
    signal menuAsked()
    property real middle // the centre of the cloth

    players: [south, east, north, west]
    mainScoreATxt: scoreA
    mainScoreBTxt: scoreB
    scoreUpA: jumpA
    scoreUpB: jumpB
    roundScoreATxt: tricksA
    roundScoreBTxt: tricksB
    hokmChoicePanel: choice
    hokmChoiceCards: [hearts, spades, clubs, diamonds]
    newHokmChoicePanel: kinds
    hokmChoiceCardsNew: [kindHearts, kindSpades, kindDiamonds, kindClubs, saras, naras, highSaras, highNaras]
    headerChosenKhal: trump
    mainDeckTable: deck
    tableCenterCardParent: pile
    table: felt
    tmpPlaces: above
    localPlayerThrowCardDefaultPosition: thrownSouth
    tableAnim: shaking
    introduction: meeting
    cityName: city
    condition: hands
    feeText: feeNumber
    feeToken: feeIcon
    player01Lucky: luck
    handMoment: hand
    kotMoment: kot

    // --- header
    WholeWindow { Rectangle { width: parent.width; height: 118 - parent.y; color: Theme.dim } }
    IconButton { x: 24; y: 23; icon: "menu"; onClicked: view.menuAsked() }
    Picture { id: feeIcon; x: 135; y: 22; width: 40; height: 40; source: "tokens/coin" }
    NumberLabel {
        id: feeNumber
        x: 102; y: 64; width: 106; height: 32
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ivory; font: Theme.label
    }
    Caption {
        x: 214; y: 12; width: 90; height: 34
        alignment: Qt.AlignCenter
        en: view.watched ? "Team A" : view.duel ? "You" : "Us"
        fa: view.watched ? "تیم A" : view.duel ? "تو" : "ما"
        color: Theme.mist; font: Theme.small
    }
    Caption {
        x: 416; y: 12; width: 90; height: 34
        alignment: Qt.AlignCenter
        en: view.watched ? "Team B" : view.duel ? "Rival" : "Them"
        fa: view.watched ? "تیم B" : "حریف"
        color: Theme.mist; font: Theme.small
    }
    NumberLabel {
        id: scoreA
        x: 214; y: 44; width: 90; height: 58
        alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.large
    }
    NumberLabel {
        id: scoreB
        x: 416; y: 44; width: 90; height: 58
        alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.large
    }
    component Jump: Clips {
        id: jump
        property Item score
        clips: Clip { name: "up"; SequentialAnimation {
            NumberAnimation {
                target: jump.score; property: "scale"; to: 1.6; duration: 160; easing.type: Easing.OutCubic
            }
            NumberAnimation {
                target: jump.score; property: "scale"; to: 1; duration: 260; easing.type: Easing.OutBack
            }
            } }
    }
    Jump { id: jumpA; score: scoreA }
    Jump { id: jumpB; score: scoreB }
    Plate {
        x: 318; y: 17; width: 84; height: 84
        radius: 42; color: trump.active ? Theme.ivory : Theme.deep
        edge: trump.active ? Theme.saffron : Theme.line; edgeWidth: 5
    }
    Picture { id: trump; x: 337; y: 36; width: 46; height: 46; active: false }
    SceneObject {
        x: parent.width - 214; y: 24; width: 190; height: 40
        Caption {
            id: city
            anchors.fill: parent
            alignment: Qt.AlignRight | Qt.AlignVCenter; maxLines: 1; shrinks: true; color: Theme.saffron
            font: Theme.row
        }
    }
    Caption {
        x: parent.width - 214; y: 64; width: 190; height: 32
        alignment: Qt.AlignRight | Qt.AlignVCenter
        en: "first to " + hands.text; fa: "تا " + hands.text + " امتیاز"
        color: Theme.mist; font: Theme.note
    }
    Label { id: hands; visible: false }

    // --- the middle
    SceneObject { id: deck; x: 360; y: view.middle }
    SceneObject {
        id: pile
        x: 360 - 50; y: view.middle - 72; width: 100; height: 144; active: false
        Picture { x: 4; y: 5; width: 100; height: 144; source: CardBack.source }
        Picture { width: 100; height: 144; source: CardBack.source }
    }
    SceneObject { id: felt; x: 360; y: view.middle; scale: 0.92 }
    // Far enough apart that each card's corner stays visible.
    SceneObject { id: thrownSouth; x: 360; y: view.middle + 138 }
    SceneObject { id: thrownEast; x: 360 + 164; y: view.middle + 6 }
    SceneObject { id: thrownNorth; x: 360; y: view.middle - 138 }
    SceneObject { id: thrownWest; x: 360 - 164; y: view.middle + 6 }
    Clips { id: shaking; clips: Clip { name: "shake"; SequentialAnimation {
        NumberAnimation { target: felt; property: "x"; to: 372; duration: 40 }
        NumberAnimation { target: felt; property: "x"; to: 348; duration: 60 }
        NumberAnimation { target: felt; property: "x"; to: 366; duration: 50 }
        NumberAnimation { target: felt; property: "x"; to: 360; duration: 50 } } } }

    // --- seats
    Player {
        id: north
        anchors.fill: parent; index: 2
        hand: northHand; thrown: thrownNorth; drawPlace: northDraw
        winCardPlaces: [e1, e2, e3, e4, e5, e6, e7]; winCardPlacesParent: eastWon // for duels
        kingImage: northSeat.crown; basePlayer: northSeat
        SortCardRotation {
            id: northHand
            x: 360; y: 158; scale: 0.3
            x_: 24; widest: 40; y_: 10; rot: -2; delay: 0
        }
        SceneObject { id: northDraw; x: 360; y: view.middle - 130; scale: 0.8 }
        SeatView { id: northSeat; x: 300; y: 142 }
    }
    Player {
        id: west
        anchors.fill: parent; index: 3
        hand: westHand; thrown: thrownWest; drawPlace: westDraw; winCardPlacesParent: westWon
        kingImage: westSeat.crown; basePlayer: westSeat
        SortCardRotation {
            id: westHand
            x: 30; y: view.middle - 30; rotation: -90; scale: 0.3
            face: 90; x_: 24; widest: 40; y_: 10; rot: -2; delay: 0
        }
        SceneObject { id: westWon }
        SceneObject { id: westDraw; x: 200; y: view.middle; scale: 0.8 }
        SeatView { id: westSeat; x: 14; y: view.middle - 90 }
    }
    Player {
        id: east
        anchors.fill: parent; index: 1
        hand: eastHand; thrown: thrownEast; drawPlace: eastDraw; winCardPlaces: [e1, e2, e3, e4, e5, e6, e7]
        winCardPlacesParent: eastWon; kingImage: eastSeat.crown; basePlayer: eastSeat
        SortCardRotation {
            id: eastHand
            x: parent.width - 30; y: view.middle - 30; rotation: 90; scale: 0.3
            face: 90; x_: 24; widest: 40; y_: 10; rot: -2; delay: 0
        }
        SceneObject { id: eastDraw; x: 520; y: view.middle; scale: 0.8 }
        SeatView { id: eastSeat; x: parent.width - 134; y: view.middle - 90 }
    }
    SceneObject {
        id: eastWon
        x: parent.width - 74; y: view.middle + 118
        PileView { id: e1 } PileView { id: e2 } PileView { id: e3 } PileView { id: e4 } PileView { id: e5 }
        PileView { id: e6 } PileView { id: e7 }
    }
    Player {
        id: south
        anchors.fill: parent; index: 0
        hand: southHand; thrown: thrownSouth; drawPlace: southDraw
        winCardPlaces: [s1, s2, s3, s4, s5, s6, s7]; winCardPlacesParent: southWon; kingImage: southSeat.crown
        basePlayer: southSeat
        SceneObject { id: southDraw; x: 360; y: view.middle + 130; scale: 0.8 }
        SeatView { id: southSeat; x: 20; y: view.height - 474 }
        SceneObject {
            id: southWon
            x: parent.width - 74; y: view.height - 378
            PileView { id: s1 } PileView { id: s2 } PileView { id: s3 } PileView { id: s4 }
            PileView { id: s5 } PileView { id: s6 } PileView { id: s7 }
        }
        SortCardRotation {
            id: southHand
            x: 360; y: view.height - 128
            x_: 40; widest: 96; y_: 40; rot: 2; speed: 7
        }
    }
    Picture {
        id: luck; active: false
        x: 100; y: view.height - 400; width: 42; height: 42
        source: "tokens/lucky"
    }
    NumberLabel {
        id: tricksA
        x: parent.width - 124; y: view.height - 344; width: 100; height: 40
        alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.row
    }
    NumberLabel {
        id: tricksB
        x: parent.width - 124; y: view.middle + 152; width: 100; height: 40
        alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.row
    }

    Clips {
        id: meeting; active: false; anchors.fill: parent
        Caption {
            x: 160; y: view.middle - 45; width: 400; height: 90
            en: "Starting game"; fa: "شروع بازی"
            color: Theme.ivory; font: Theme.large
        }
        clips: Clip { name: "in"; SequentialAnimation {
        ScriptAction { script: { eastSeat.scale = 0; northSeat.scale = 0; westSeat.scale = 0 } }
        NumberAnimation {
            target: eastSeat; property: "scale"; to: 1; duration: 260; easing.type: Easing.OutBack
        }
        NumberAnimation {
            target: northSeat; property: "scale"; to: 1; duration: 260; easing.type: Easing.OutBack
        }
        NumberAnimation {
            target: westSeat; property: "scale"; to: 1; duration: 260; easing.type: Easing.OutBack
        }
        PauseAnimation { duration: 200 } } }
    }

    // --- the choice of trumps, placed above the hand so that the cards stay visible
    SceneObject {
        id: choice
        active: false
        x: 40; y: view.middle - 150; width: 640; height: 330
        Plate { anchors.fill: parent; radius: 40; color: Theme.bar; edge: Theme.saffron; edgeWidth: 3 }
        Caption {
            y: 22; width: parent.width; height: 50
            alignment: Qt.AlignCenter
            en: "Choose the trump suit"; fa: "حکم را انتخاب کن"
            color: Theme.ivory; font: Theme.title
        }
        CardView { id: hearts; x: 20; y: 80; choice: "Del"; scale: 0.92 }
        CardView { id: spades; x: 168; y: 80; choice: "Pik"; scale: 0.92 }
        CardView { id: diamonds; x: 316; y: 80; choice: "Khesht"; scale: 0.92 }
        CardView { id: clubs; x: 464; y: 80; choice: "Gishniz"; scale: 0.92 }
    }
    SceneObject {
        id: kinds
        active: false
        x: 40; y: view.middle - 272; width: 640; height: 532
        Plate { anchors.fill: parent; radius: 40; color: Theme.bar; edge: Theme.saffron; edgeWidth: 3 }
        Caption {
            y: 22; width: parent.width; height: 50
            alignment: Qt.AlignCenter
            en: "Choose the type of hand"; fa: "نوع حکم را انتخاب کن"
            color: Theme.ivory; font: Theme.title
        }
        Rows {
            x: 22; y: 92; width: 596; columns: 4; spacing: 12
            KindView { id: kindHearts; choice: "Del"; en: "Hearts"; fa: "دل" }
            KindView { id: kindSpades; choice: "Pik"; en: "Spades"; fa: "پیک" }
            KindView { id: kindDiamonds; choice: "Khesht"; en: "Diamonds"; fa: "خشت" }
            KindView { id: kindClubs; choice: "Gishniz"; en: "Clubs"; fa: "گشنیز" }
            KindView {
                id: saras
                choice: "Saras"
                en: "Saras"; fa: "سرس"; tellsEn: "king high, ace low"; tellsFa: "شاه بالا، آس پایین"
            }
            KindView {
                id: naras
                choice: "Naras"
                en: "Naras"; fa: "نرس"; tellsEn: "2 high, ace low"; tellsFa: "۲ بالا، آس پایین"
            }
            KindView {
                id: highSaras
                choice: "ASaras"
                en: "Ace Saras"; fa: "آس سرس"; tellsEn: "ace high, 2 low"; tellsFa: "آس بالا، ۲ پایین"
            }
            KindView {
                id: highNaras
                choice: "ANaras"
                en: "Ace Naras"; fa: "آس نرس"; tellsEn: "ace, then 2 high"; tellsFa: "آس، بعد ۲ بالا"
            }
        }
    }
    HandMoment { id: hand; x: (parent.width - width) / 2; y: view.middle - 170 }
    KotMoment { id: kot; x: (parent.width - width) / 2; y: view.middle - 130 }
    SceneObject { id: above; x: 360; y: view.middle }
}
