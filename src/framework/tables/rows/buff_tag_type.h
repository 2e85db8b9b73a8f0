// The category of a buff. RemoveBuffByTag removes all buffs of one.
#pragma once

#include "framework/tables/named_enum.h"

#define GAME_BUFF_TAGS(X) X(None, 0) X(Buff, 1) X(Debuff, 2) X(Passive, 3) X(Mechanics, 91)
NAMED_ENUM(ResBuffTagType, GAME_BUFF_TAGS);
