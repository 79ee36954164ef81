namespace Marrowick.Game;

/// <summary>What a boost changes in a mini-game.</summary>
public sealed class MGModifiers(DictParser parser) : MGCondition(parser)
{
    public static new readonly Func<DictParser, MGModifiers> Parse = parser => new(parser);
}
