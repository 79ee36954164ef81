namespace Marrowick.Game;

/// <summary>Effect of a boost on a mini-game.</summary>
public sealed class MGModifiers(DictParser parser) : MGCondition(parser)
{
    public static new readonly Func<DictParser, MGModifiers> Parse = parser => new(parser);
}
