/*
 * Tells whether a score belongs to the player or the opponent.
 */
namespace Marrowick.Game;

public enum ScoreOwner
{
    Player = 0,
    Enemy = 1,
}
