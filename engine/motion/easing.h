// How a movement begins and ends.
//
//     MoveTo(icon, place, 0.3f).Easing(Ease::OutBack)     // arrives a little too far and comes back
//     float y = from + (to - from) * Eased(Ease::InCubic, share);
//
// An easing bends the share of the way that is covered at a share of the time, both from 0 to 1. "In" bends the
// beginning, "Out" the end. Flash goes to the end and back again, twice unless told otherwise.
#pragma once
#include "engine/base/enumerations.h"

ENUM_OF(Ease, uint8_t, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
        InQuart, OutQuart, InOutQuart, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
        InOutElastic, InBounce, OutBounce, InOutBounce, Flash)

/// What lies outside of 0 to 1 stays as it is.
float Eased(Ease ease, float share);

/// `amplitude` is how far a back easing swings beyond, how strongly an elastic one swings (1 at least), and how many
/// ways a flash goes: 2 is there and back. `period` is the length of one elastic swing, as a part of the whole time.
float Eased(Ease ease, float share, float amplitude, float period = 0.3f);

/// The amplitude that is meant where none is named.
float UsualAmplitude(Ease ease);
