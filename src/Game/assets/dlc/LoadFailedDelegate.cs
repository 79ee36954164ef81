/*
 * Tells a SceneLoader caller that its load was refused, failed or cancelled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public delegate void LoadFailedDelegate(AssetPath scenePath, SceneLoadMode loadSceneMode);
