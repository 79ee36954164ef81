namespace Marrowick.Game;

/// <summary>A reward that waits at some balance of an episode's currency.</summary>
public sealed class EpisodeCurrencyMeterNode(DictParser parser)
{
    public static readonly Func<DictParser, EpisodeCurrencyMeterNode> Parse = parser => new(parser);

    public readonly int baseThreshold = parser.GetInt("threshold");
    public readonly RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse, null);

    /// <summary>Shown off, to play for.</summary>
    public readonly bool isChaseItem = parser.GetBool("chaseItem");

    public readonly bool isOnceOnlyCollected = parser.GetBool("collected");

    /// <summary>Can be collected again each <see cref="thresholdRepeatInterval"/>.</summary>
    public readonly bool isRepeating = parser.GetBool("bonus");

    public readonly int thresholdRepeatInterval = parser.GetInt("thresholdRepeatInterval");
    public readonly int numRepeatCollects = parser.GetInt("numRepeatCollects");
}
