/*
 * Reports the end of a cooking level and whether it was quit.
 */
namespace Marrowick.Game;

public sealed class CookingLevelEnded(bool quitLevel) : GameEvent<CookingLevelEnded>
{
    public readonly bool QuitLevel = quitLevel;

    public static void Post(bool quitLevel) => new CookingLevelEnded(quitLevel).PostInternal(EVENT_ID);
}
