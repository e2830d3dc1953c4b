import QtQuick
import Tavirel

// The cities of souvenirs.
Feature {
    anchors.fill: parent
    shortcuts: [toCity, toOthers]

    FeatureButton {
        id: toCity
        en: "My city"; fa: "شهر من"
        icon: "city"; badge: tunes.news || ""
        onClicked: city.OnClickOpenMyCityInMainMenu()
    }
    FeatureButton {
        id: toOthers
        en: "Visit"; fa: "گردش"
        icon: "dice"
        onClicked: city.OnClickOpenRandomCity()
    }

    SouvenirManager { id: souvenirs; shop: souvenirShop; buyPanel: souvenirDeal }
    ProfileAllSouvenirsController {
        id: allSouvenirs
        panel: everySouvenir; latest: Component { ProfileSouvenirs { } }
    }
    MusicManager { id: tunes }
    MusicPlayerHelper { }
    CityManager { id: city; panel: cityPage }
    CityUIManager {
        id: cityUi
        renamePanel: cityName; souvenirPanel: citySouvenir; donatePanel: cityGift; souvenirsPanel: cityBag
        visitorsPanel: cityVisitors
    }
    CityMusicsController { id: cityTunes; panel: cityMusic }
    CityCommentController { id: cityComments; panel: cityTalk }

    LazyScreen { id: cityPage; type: "SouvenirCity"; leaves: false }
    LazyScreen { id: cityName; type: "CityName" }
    LazyScreen { id: citySouvenir; type: "CitySouvenirPopup" }
    LazyScreen { id: cityGift; type: "CityGift" }
    LazyScreen { id: cityBag; type: "CityBag" }
    LazyScreen { id: cityVisitors; type: "CityVisitors" }
    LazyScreen { id: souvenirShop; type: "SouvenirShop"; leaves: false }
    LazyScreen { id: souvenirDeal; type: "SouvenirDeal" }
    LazyScreen { id: everySouvenir; type: "SouvenirsPopup" }
    LazyScreen { id: cityMusic; type: "CityMusic" }
    LazyScreen { id: cityTalk; type: "CityComments" }
}
