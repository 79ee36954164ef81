namespace Marrowick.Server;

/// <summary>The game reads the dates of a season only at its start, so it has to restart for each new season.</summary>
internal static class Seasons
{
    [Listener]
    public static void Note(Turn turn, PlayerLoggedIn login) => turn.State<CalendarState>().LoggedInAt = turn.Now;

    /// <exception cref="RefusedException">The player's game still has the dates of an earlier season.</exception>
    public static void Check(Turn turn)
    {
        if (Calendar.SeasonOf(turn.State<CalendarState>().LoggedInAt) != Calendar.SeasonOf(turn.Now))
            throw new RefusedException("a new season has begun", StatusCodes.Status412PreconditionFailed);
    }
}
