#pragma once

#include "platform/records/Enumeration.h"

// Enumerations that several features share and that are sent by name. See also MapType.h, KhalType.h, and
// hokm/rooms/.

// --- players and chat
NAMED_ENUM(Gender, int, None, Male, Female)
NAMED_ENUM(VerificationType, int, None, Blue, Gold, Green)
NAMED_ENUM(BirthdayVisibilityType, int, None, Visible, Invisible)
NAMED_ENUM(BlockClientAction, int, Block, Unblock)
NAMED_ENUM(BotMoodType, int, None, Happy, Angry, Sad)
NAMED_ENUM(ChatConfigType, int, None, Public, Tiers, Clans, Friends, Private)
NAMED_ENUM(ChatVisibility, int, None, Normal, PreDefine)
NAMED_ENUM(GlobalChatType, int, None, Public, Level, Private)
NAMED_ENUM(DeriZavMessageType, int, None, Message, Url, RoomId, Cinema, Shop, PrivateMessage, News)

// --- shop and gifts
NAMED_ENUM(GiftRewardType, int, none, coin, ticket, ticket_donate, vip, lucky = 6, xp, avatar, back_card,
           front_card, sticker_pack = 13, chamber_cup, border, coin_donate = 18, double_avatar = 20,
           green_verification, souvenir, profile_visitor, music, NormalSpin, tournament_booster, cup, diamond)
NAMED_ENUM(ShopItemType, int, None, Avatar, Dice, FrontCard, UnoFrontCard, FourStonesFrontCard,
           ShelemFrontCard, BackCard, Nut, Board)
NAMED_ENUM(ShopProductType, int, None, Avatar, Dice = 3, Border, Vip, Nut, Board)
NAMED_ENUM(ShopPaymentType, int, None, Ticket, Coin, RealMoney, Video)
NAMED_ENUM(Rarity, int, Normal, Rare, Legendary)
NAMED_ENUM(FreeShopPackageType, int, Avatar = 1, BackCard, FrontCard)
NAMED_ENUM(BorderBuyType, int, Coin, Ticket, Both)
NAMED_ENUM(SouvenirPriceType, int, None, DonateTicket, DonateCoin, Ticket, Coin)
NAMED_ENUM(PreDefineChatPaymentType, int, None, Free, Coin, Ticket, Sku)
NAMED_ENUM(DonateGiftCardType, int, None, Birthday, Profile, SouvenirCity)
NAMED_ENUM(LootBoxType, int, None, Wooden, Iron, Golden)
NAMED_ENUM(AdProviderType, int, Disabled, Adivery, GoogleAdmob, PlexoAds, TapsellMediation)

// --- events
NAMED_ENUM(ChallengeProgressAction, int, Start, SetStep, Finish, Chance, GetWinners)
NAMED_ENUM(ReferralItemStatus, int, NotCreated, ReadyToClaim, AlreadyClaimed)
NAMED_ENUM(TournamentState, int, None, PreStart, Running, End, NoTournament)
NAMED_ENUM(TournamentBadgeType, int, None, ShopTicket, ShopDonateTicket, ShopCoin, ShopDonateCoin,
           NormalTable, PreviewTable, FreeTable, VexaOffer, LegendaryBorder)
NAMED_ENUM(MonthType, int, TwentyEightDays, TwentyNineDays, ThirtyDays, ThirtyOneDays)

// --- screens and content
NAMED_ENUM(AssetBundleActionType, int, None, Download, Load)
NAMED_ENUM(SortingLayerType, int, Default, Player, Shop, WaitnigPlayer, Prestige)
