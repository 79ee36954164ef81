namespace Marrowick.Server;

/// <summary>
/// News: asks whether the player is busy, such as in a shift. Ended runs are settled only afterwards. Features that
/// have started something set the answer.
/// </summary>
/// <param name="LoggedInAt">
/// Start of the player's game in Unix milliseconds. Anything begun earlier was interrupted.
/// </param>
internal sealed record BusyQuestion(long LoggedInAt)
{
    public bool IsBusy { get; set; }

    public static bool Ask(Turn turn)
    {
        var question = new BusyQuestion(turn.State<CalendarState>().LoggedInAt);
        turn.Tell(question);
        return question.IsBusy;
    }
}
