namespace Marrowick.Game;

/// <summary>Player's data for the prize wheels.</summary>
public sealed class GGWPlayerData(DictParser parser)
{
    public static readonly Func<DictParser, GGWPlayerData> Parse = parser => new(parser);

    /// <summary>Remaining spins by wheel id.</summary>
    public readonly Dictionary<int, int> gachaWheelSpins = parser.GetIntsWithIntId("gachaWheelSpins");

    /// <summary>Quantities by token type.</summary>
    public readonly Dictionary<int, int> rewardTokens = parser.GetIntsWithIntId("rewardTokens");
}
