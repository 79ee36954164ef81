namespace Marrowick.Game;

public enum LTEventType
{
    unknown,

    /// <summary>Event on the map, with points, leaderboards and streaks.</summary>
    nip,
    cooking,

    /// <summary>Venue event: levels that open one after the other, outside the chapters.</summary>
    vve,
}
