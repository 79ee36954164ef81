namespace Marrowick.Server;

/// <summary>The game learns the dates of a season when it starts, so each new season needs a new start.</summary>
internal static class Seasons
{
    [Listener]
    public static void Note(Turn turn, PlayerLoggedIn login) => turn.State<CalendarState>().LoggedInAt = turn.Now;

    /// <exception cref="RefusedException">The player's game still has the old dates.</exception>
    public static void Check(Turn turn)
    {
        if (Calendar.SeasonOf(turn.State<CalendarState>().LoggedInAt) != Calendar.SeasonOf(turn.Now))
            throw new RefusedException("a new season has begun", StatusCodes.Status412PreconditionFailed);
    }
}
