namespace Marrowick.Game;

/// <summary>What the player has for the prize wheels.</summary>
public sealed class GGWPlayerData(DictParser parser)
{
    public static readonly Func<DictParser, GGWPlayerData> Parse = parser => new(parser);

    /// <summary>Left on each wheel.</summary>
    public readonly Dictionary<int, int> gachaWheelSpins = parser.GetIntsWithIntId("gachaWheelSpins");

    /// <summary>Of each kind.</summary>
    public readonly Dictionary<int, int> rewardTokens = parser.GetIntsWithIntId("rewardTokens");
}
