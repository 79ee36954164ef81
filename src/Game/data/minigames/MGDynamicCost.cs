namespace Marrowick.Game;

/// <summary>Price of one play.</summary>
public sealed class MGDynamicCost(DictParser parser)
{
    public static readonly Func<DictParser, MGDynamicCost> Parse = parser => new(parser);

    /// <summary>Number of the play, starting at 1.</summary>
    public readonly int level = parser.GetOptInt("level", 0);

    public readonly int costId = parser.GetOptInt("costId", 0);

    /// <summary>Set by the mini-game manager.</summary>
    public Cost? cost;
}
