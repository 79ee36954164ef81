/*
 * Tells observers which mini games were added, in the poster's own list, not a copy.
 */
namespace Marrowick.Game;

public sealed class MiniGamesAdded(List<MiniGame> addedMinigames) : GameEvent<MiniGamesAdded>
{
    public readonly List<MiniGame> addedMinigames = addedMinigames;

    public static void Post(List<MiniGame> addedMinigames) => new MiniGamesAdded(addedMinigames).PostInternal(EVENT_ID);
}
