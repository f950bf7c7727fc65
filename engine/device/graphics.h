// What the files that draw share with each other.
#pragma once

struct SDL_Renderer;
class SdlPainter;

/// Null while no screen is open.
SDL_Renderer* OpenRenderer();
/// Of the open screen.
SdlPainter& OpenPainter();

// Told by the screen.

/// A frame of drawing begins: pages that have been read go to the graphics card, a little in each frame.
void BeginPictures();
void BeginLetters();
/// The graphics card has forgotten everything, or the screen is closed: all is read or drawn anew when it is needed.
void LosePictures();
void LoseLetters();
