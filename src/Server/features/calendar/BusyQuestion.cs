namespace Marrowick.Server;

/// <summary>
/// News: somebody asks whether the player is in the middle of something, such as a shift. What has ended meanwhile is
/// closed only afterwards. Whoever has begun something with him says so.
/// </summary>
/// <param name="LoggedInAt">When his game was started, in Unix milliseconds. What began earlier was cut short.</param>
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
