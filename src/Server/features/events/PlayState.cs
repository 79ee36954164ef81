namespace Marrowick.Server;

/// <summary>The plays of the event that has so many a day.</summary>
[Saved("eventPlays")]
internal sealed class PlayState
{
    public int Remaining { get; set; }

    /// <summary>Counted as in <see cref="Calendar"/>.</summary>
    public long Day { get; set; }

    /// <summary>How often the player has bought new ones on that day.</summary>
    public int Refreshes { get; set; }
}
