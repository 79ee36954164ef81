/*
 * Tells observers which mini games were removed, in the poster's own list, not a copy.
 */
namespace Marrowick.Game;

public sealed class MiniGamesRemoved(List<MiniGame> removedMinigames) : GameEvent<MiniGamesRemoved>
{
    public readonly List<MiniGame> removedMinigames = removedMinigames;

    public static void Post(List<MiniGame> removedMinigames) =>
        new MiniGamesRemoved(removedMinigames).PostInternal(EVENT_ID);
}
