namespace Marrowick.Server;

[Saved("calendar")]
internal sealed class CalendarState
{
    /// <summary>Start of the player's game in Unix milliseconds.</summary>
    public long LoggedInAt { get; set; }

    /// <summary>Runs that have to be settled for the player.</summary>
    public List<JoinedRun> Runs { get; set; } = [];

    internal sealed class JoinedRun
    {
        public Run Run { get; init; }

        /// <summary>Unix milliseconds up to which everything is settled.</summary>
        public long SettledAt { get; set; }
    }
}
