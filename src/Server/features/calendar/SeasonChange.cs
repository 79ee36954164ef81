namespace Marrowick.Server;

/// <summary>
/// News: a new season has begun since the player's game was started, which still has the old dates. It has to start
/// anew, unless a listener postpones that, because the player must not be interrupted now.
/// </summary>
/// <param name="LoggedInAt">When the game was started, in Unix milliseconds.</param>
internal sealed record SeasonChange(long LoggedInAt)
{
    public bool IsPostponed { get; set; }

    [Listener]
    public static void Note(Turn turn, PlayerLoggedIn login) => turn.State<CalendarState>().LoggedInAt = turn.Now;

    /// <exception cref="RefusedException">The game has to start anew.</exception>
    public static void Check(Turn turn)
    {
        var change = new SeasonChange(turn.State<CalendarState>().LoggedInAt);
        if (Calendar.SeasonOf(change.LoggedInAt) == Calendar.SeasonOf(turn.Now))
            return;
        turn.Tell(change);
        if (!change.IsPostponed)
            throw new RefusedException("a new season has begun", StatusCodes.Status412PreconditionFailed);
    }
}
