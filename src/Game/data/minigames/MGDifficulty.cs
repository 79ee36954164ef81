namespace Marrowick.Game;

/// <summary>Makes a mini-game harder with the player's wins.</summary>
public sealed class MGDifficulty(DictParser parser) : MGCondition(parser)
{
    public static new readonly Func<DictParser, MGDifficulty> Parse = parser => new(parser);
}
