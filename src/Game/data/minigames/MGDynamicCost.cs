namespace Marrowick.Game;

/// <summary>What one play costs.</summary>
public sealed class MGDynamicCost(DictParser parser)
{
    public static readonly Func<DictParser, MGDynamicCost> Parse = parser => new(parser);

    /// <summary>1 for the first play.</summary>
    public readonly int level = parser.GetOptInt("level", 0);

    public readonly int costId = parser.GetOptInt("costId", 0);

    /// <summary>Looked up by the mini-games.</summary>
    public Cost? cost;
}
