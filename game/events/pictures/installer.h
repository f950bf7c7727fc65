// The painter who comes to town.
#pragma once

class Container;
class Scene;

void InstallPictures(Container& game);
/// His studio is a scene of its own.
void InstallPictureRoom(Container& container, Scene& scene);
