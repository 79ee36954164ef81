/*
 * Reports the end of a venue level and whether it was quit.
 */
namespace Marrowick.Game;

public sealed class VenueLevelEnded(bool quitLevel) : GameEvent<VenueLevelEnded>
{
    public readonly bool QuitLevel = quitLevel;

    public static void Post(bool quitLevel) => new VenueLevelEnded(quitLevel).PostInternal(EVENT_ID);
}
