/*
 * Signature for handlers of a failed pop, without any details.
 */
namespace Marrowick.Game;

public delegate void FailedScenePopDelegate();
