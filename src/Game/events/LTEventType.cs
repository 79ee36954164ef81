namespace Marrowick.Game;

public enum LTEventType
{
    unknown,

    /// <summary>On the map, with points, leaderboards and streaks.</summary>
    nip,
    cooking,

    /// <summary>Levels that open one after the other, outside the chapters.</summary>
    vve,
}
