/*
 * Hands over the loaded scene once SceneLoader is free for another load.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public delegate void LoadSucceededDelegate(AssetPath scenePath, SceneLoadMode loadSceneMode, Scene loadedScene);
