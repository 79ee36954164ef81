namespace Marrowick.Server;

[Saved("calendar")]
internal sealed class CalendarState
{
    /// <summary>When the player's game was started, in Unix milliseconds.</summary>
    public long LoggedInAt { get; set; }

    /// <summary>Those in which the player has something that is to be settled.</summary>
    public List<JoinedRun> Runs { get; set; } = [];

    internal sealed class JoinedRun
    {
        public Run Run { get; init; }

        /// <summary>Unix milliseconds: what was due by then is done.</summary>
        public long SettledAt { get; set; }
    }
}
