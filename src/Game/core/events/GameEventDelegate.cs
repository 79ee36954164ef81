/*
 * Signature of observers, which get the base type and must cast it.
 */
namespace Marrowick.Game;

public delegate void GameEventDelegate(GameEvent eventRef);
