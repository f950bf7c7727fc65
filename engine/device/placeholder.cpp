#include "engine/base/life.h"
