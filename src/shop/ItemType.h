#pragma once

#include "platform/records/Enumeration.h"

// What a purchase for money brings.
NAMED_ENUM(ItemType, int, Coin, DailyOfferPack, VexaOffer, Lucky, VIP, OfferPack, Ticket, GiftCard,
           DonateTicket, VIPm, Sticker, GoldenSpin, PiggyBank, NewbieOffer, ProfileVisitor, DonateCoin,
           ChatPack, TournamentBooster)
