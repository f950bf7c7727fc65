// What the files that draw share with each other: the renderer and the painter of the open screen.
#pragma once

struct SDL_Renderer;
class SdlPainter;

/// Null while no screen is open.
SDL_Renderer* OpenRenderer();
SdlPainter& OpenPainter();

// Told by the screen when it opens and closes, and when its size may ask for other pictures.
void FreePictures();
void FreeFonts();
void UploadReadyPictures();
