/*
 * Plain mutable data for one timed player action, without logic.
 */
namespace Marrowick.Game;

public sealed class PlayerAction
{
    public int refId;
    public PlayerActionType type;
    public float timeSinceStart;
}
