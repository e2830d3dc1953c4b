#pragma once

#include "platform/records/Enumeration.h"

// The operations of the server's API, with its own numbers and spelling. Their URLs are in
// assets/config/VexaServicesSetting.json, which the local server reads as well.
NAMED_ENUM(RequestType, int, register_, login, getUserProfile, setUserProfile, getLeaderboard, getFriends,
           setFriend, getConfig, buy, push, remote, gift, collectReward, purchase_check, getMessages,
           getEvents = 14, joinEvent, getEventData, pushConfirm, statistics, investment, referral, giftCard,
           sendFirendRequest, getFirendRequest, actionFirendRequest, friendsProfile, onlineActive, serverTime,
           transferAccount, transferAccountSuccess, report, sms, notif, tournament, userGroupAudience,
           paymentVerify, vip, spin, auction, vip_action, msg_action, userStatistics, clans, actionRoomData,
           clan_seasons, clan_seasons_reward, clan_rules, sendSms, verifySmsCode, game_rules,
           create_recovery_code, check_recovery_code, actionDuelData, paymentValidateSibApp,
           verification_action, ban_account, pin, donate, pin_sub_action, vexa_cinema_action,
           game_history_action, payment_create, get_uncompleted_purchases, get_uncompleted_purchases_sibapp,
           get_counters, get_online_data, get_visitor_game_mode, just_talk_rules, report_new,
           gameData_counter, notify_game, action_challenge_progress, action_add_resource, action_block,
           get_blocks, check_block, create_referral_gift, get_referral_data, check_profanity, set_birthday,
           get_birthdays, send_birthday_message, send_donate_gift, profile_visit_action, get_loot_box_data,
           leaderboard_score, send_souvenir, apply_souvenor, get_souvenir, verify_payment,
           get_client_souvenirs, get_souvenir_city, create_souvenir_city, update_souvenir_city,
           reaction_souvenir_city, comment_souvenir_city, random_souvenir_city, set_music_statistics,
           get_music_statistics, delete_account, claim_room_reward, action_tournament_booster,
           action_create_diamond, change_email_to_phone = 107, action_change_close_chat)

NAMED_ENUM(RequestMethods, int, Get, Put, Post, Delete)
