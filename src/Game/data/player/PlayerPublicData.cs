namespace Marrowick.Game;

/// <summary>Data about a player that others can see.</summary>
public sealed class PlayerPublicData(DictParser parser)
{
    public static readonly Func<DictParser, PlayerPublicData> Parse = parser => new(parser);

    public readonly string id = parser.GetString("id");

    /// <summary>The player has a badge while one of these tags is active.</summary>
    public readonly string[] smpTags = parser.GetStringArray("smpTag");

    public readonly bool isSMP = parser.GetOptInt("smp", 0) == 1;
    public readonly string displayName = parser.GetString("displayName");
    public readonly int mementoId = parser.GetInt("mementoId");

    /// <summary>-1 when missing.</summary>
    public readonly int streak = parser.GetOptInt("streak", -1);
}
