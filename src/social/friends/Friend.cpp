#include "Friend.h"

void Friend::Fields(FieldList &list)
{
    list("client_name", client_name)("avatar", avatar)("client_level", client_level)("VIP", VIP)("VIPm",
                                                                                                 VIPm);
    list("client_id", client_id)("notif", notif)("notif_friend", notif_friend)("favorite", favorite);
    list("chat_token", chat_token)("fcm_token_new", fcm_token_new)("vnn_token", vnn_token);
    list("legendary", legendary)("accept", accept)("seen", seen)("VERIFICATION_TYPE", verificationType);
}
