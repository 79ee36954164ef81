namespace Marrowick.Game;

/// <summary>Increases the difficulty of a mini-game with the number of wins.</summary>
public sealed class MGDifficulty(DictParser parser) : MGCondition(parser)
{
    public static new readonly Func<DictParser, MGDifficulty> Parse = parser => new(parser);
}
