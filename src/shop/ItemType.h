#pragma once

#include "platform/records/Enumeration.h"

// The types of products that are sold for money.
NAMED_ENUM(ItemType, int, Coin, DailyOfferPack, VexaOffer, Lucky, VIP, OfferPack, Ticket, GiftCard,
           DonateTicket, VIPm, Sticker, GoldenSpin, PiggyBank, NewbieOffer, ProfileVisitor, DonateCoin,
           ChatPack, TournamentBooster)
