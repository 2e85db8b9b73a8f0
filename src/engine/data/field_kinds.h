#pragma once
#include "engine/data/field_type.h"
