#include "engine/ui/ui_piece.h"

UiRect& UiPiece::Place() const { return UiRect::Of(Object()); }
