namespace Marrowick.Server;

/// <summary>Remaining plays of the event with a daily limit.</summary>
[Saved("eventPlays")]
internal sealed class PlayState
{
    public int Remaining { get; set; }

    /// <summary>Day in the <see cref="Calendar"/>.</summary>
    public long Day { get; set; }

    /// <summary>Number of refreshes bought on that day.</summary>
    public int Refreshes { get; set; }
}
