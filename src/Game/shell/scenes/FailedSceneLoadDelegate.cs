/*
 * Signature for handlers that receive the path of a failed load.
 */
namespace Marrowick.Game;

public delegate void FailedSceneLoadDelegate(AssetPath scenePath);
