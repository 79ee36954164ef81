namespace Marrowick.Game;

/// <summary>Server-side adjustments of a level's star targets, for developers.</summary>
public sealed class DebugStarModifiers(DictParser parser)
{
    public static readonly Func<DictParser, DebugStarModifiers> Parse = parser => new(parser);

    /// <summary>One factor per win condition.</summary>
    public readonly float[] winConditionModifiers = parser.GetFloatArray("winConditionModifiers");

    public override string ToString() =>
        winConditionModifiers.Length == 0
            ? "Server did not define Star Modifiers"
            : "Star Modifiers: " + string.Join(", ", winConditionModifiers.Select(m => $"{m:N2}"));
}
