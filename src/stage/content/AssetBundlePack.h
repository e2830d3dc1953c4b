#pragma once

#include "core/records/CardInfo.h"
#include "platform/records/Record.h"

#include <optional>

NAMED_ENUM(StickerType, int, normal, rare, epic, legendary, special)
// Whether a pack's stickers are loaded, or have to be downloaded.
NAMED_ENUM(StickerContentType, int, None, Bundle, URL)
NAMED_ENUM(StickerEnumType, int, None, Grinning, Smiley, Smile, Grin, Laughing, SweatSmile,
           RollingOnTheFloorLaughing, Joy, SlightlySmilingFace, Blush, Innocent, HeartEyes, KissingHeart,
           KissingClosedEyes, KissingSmilingEyes, Yum, StuckOutTongue, StuckOutTongueWinkingEye, CrazyFace,
           HuggingFace, PartyingFace, RaisedEyebrow, NeutralFace, Expressionless, ThinkingFace,
           FaceWithMonocle, ConfusedFace, FaceWithRollingEyes, GrimacingFace, LyingFace, PensiveFace,
           CryingFace, LoudlyCryingFace, DowncastFaceWithSweat, WearyFace, TiredFace, PleadingFace,
           ConfoundedFace, DisappointedFace, DizzyFace, FaceScreamingInFear, FearfulFace,
           AnxiousFaceWithSweat, CryingFaceTearfulFace, SadButRelievedFace, LoudlyCryingFaceSobbing,
           AnguishedFace, FlushedFace, AngryFaceWithHorns, FaceWithSymbolsOnTheMouth, ShushingFace,
           SmirkingFace, SleepingFace, StarStruck, SmilingFaceWithSunglasses, ZipperMouthFace, ThumbsUp,
           ThumbsDown, Call, Hello, Cold, Power, Angry, HotFace)
NAMED_ENUM(CupType, int, None, Client, Clan)
NAMED_ENUM(CupLevelType, int, None, Bronze, Silver, Gold)

// Content that is added without updating the game: cosmetics, stickers, souvenirs, and seasonal artwork.
// Pictures and sounds are referred to by their names in the bundle.
struct AssetBundlePack {
    struct Avatar {
        int avatarId = 0;
        Rarity avatarType = Rarity::Normal;
        QString avatarSprite;
        int avatarPrice = 0;
        bool avatarBought = false;
        bool avatarSelected = false;
        bool avatarVip = false;
        bool avatarVideo = false; // earned by watching an ad
        bool avatarNewItem = false;
        bool avatarTicketFee = false;
        bool avatarUnique = false;

        operator AvatarInfo() const;
        void Fields(FieldList &list);
    };

    struct BackCard : ClothingInfo {
        QString sprite;

        operator BackCardInfo() const;
        void Fields(FieldList &list);
    };

    struct FrontCard : ClothingInfo {
        std::vector<QString> frontSprites; // for each card of the deck
        std::vector<QString> khalSprites;

        operator FrontCardInfo() const;
        void Fields(FieldList &list);
    };

    struct MapSprite {
        QString spriteId;
        QString mapSprite;

        void Fields(auto &list) { list("spriteId", spriteId)("mapSprite", mapSprite); }
    };

    struct MapParticle {
        QString particleId;
        QString mapParticle; // the picture of the particles

        void Fields(auto &list) { list("particleId", particleId)("mapParticle", mapParticle); }
    };

    struct Emoji {
        StickerEnumType stickerEnumType = StickerEnumType::None;
        QString meaning;
        QString emoji; // represents the sticker in plain text

        void Fields(auto &list)
        {
            list("stickerEnumType", stickerEnumType)("meaning", meaning)("emoji", emoji);
        }
    };

    struct StickerItem {
        int id = 0;
        int packId = -1; // the pack that contains it
        QString sprite;
        StickerEnumType stickerEnumType = StickerEnumType::None;
        Emoji emoji;

        void Fields(FieldList &list);
    };

    struct StickerPack {
        int id = 0;
        QString nameEn;
        QString nameFa;
        int price = 0;
        float usdPrice = 0;
        bool isFree = false;
        bool bought = false;
        bool ticketFee = false;
        QString baseUrl; // of the file with its stickers
        StickerType stickerType = StickerType::normal;
        StickerContentType contentType = StickerContentType::None;
        VerificationType verificationType = VerificationType::None; // the badge that is required to buy it
        std::vector<StickerItem> stickerItems;

        void Fields(FieldList &list);
    };

    struct Cup {
        int id = 0;
        QString sprite;
        CupType cupType = CupType::None;
        CupLevelType cupLevelType = CupLevelType::None;
        QString descriptionEn;
        QString descriptionFa;

        void Fields(FieldList &list);
    };

    struct Souvenir {
        bool enable = false;
        int id = 0;
        int price = 0;
        int maxCap = 0;
        int remainingCap = 0;
        QString nameFa;
        QString nameEn;
        QString descriptionEn;
        QString descriptionFa;
        QString sprite;
        SouvenirPriceType priceType = SouvenirPriceType::None;

        void Fields(FieldList &list);
    };

    // Seasonal pictures, by the name of the place where they are shown. Objects are pictures, too.
    struct ThemeModel {
        bool canApplyTheme = false;
        std::map<QString, QString> spritePool;
        std::map<QString, QString> instantiatableObjectPool;

        void Fields(FieldList &list);
    };

    QString version;
    std::vector<Avatar> avatars;
    std::vector<BackCard> backCards;
    std::vector<FrontCard> frontCards;
    std::vector<MapSprite> mapBackgroundSprites;
    std::vector<MapSprite> mapIconSprites;
    std::vector<MapSprite> mapIconHotSprites;
    std::vector<MapParticle> mapParticles;
    std::vector<StickerPack> stickerPacks;
    std::vector<Cup> cups;
    std::vector<Souvenir> souvenirs;
    QString splashScreen;
    QString mainGameMusic;
    Nullable<ThemeModel> themeModel;

    void Reset(); // keeps the theme
    // Entries of the other pack replace those with the same id.
    void Merge(const AssetBundlePack &other);
    void Fields(FieldList &list);

    // Replaces the entries with the same id, and appends new ones.
    template <class List, class Items, class Key, class ItemKey>
    static void MergeInto(List &list, const Items &items, Key key, ItemKey itemKey)
    {
        for (const auto &item : items) {
            const auto found = std::ranges::find(list, std::invoke(itemKey, item), key);
            if (found == list.end())
                list.push_back(item);
            else
                *found = item;
        }
    }
};
