namespace Marrowick.Game;

/// <summary>What watching an advertisement in one place brings, and how often.</summary>
public sealed class AdRewardConfig : ObjectWithIntId, IComparable<AdRewardConfig>
{
    public static readonly Func<DictParser, AdRewardConfig> Parse = parser => new AdRewardConfig(parser);

    public readonly AdRewardType adRewardType;
    public readonly int rewardId;
    public readonly int dailyLimit;
    public readonly int cooldownMinutes;
    public readonly int usdValueInCents;

    private AdRewardConfig(DictParser parser) : base(parser.GetOptInt("id", 0))
    {
        adRewardType = parser.GetEnum("type", Enum.Parse<AdRewardType>);
        rewardId = parser.GetInt("rewardId");
        dailyLimit = parser.GetInt("dailyLimit");
        cooldownMinutes = parser.GetInt("cooldownInMinutes");
        usdValueInCents = parser.GetInt("usdValueInCents");
    }

    public enum AdRewardType
    {
        globalStore,
        supplies,
        energy,
        questAd,
        levelEnd,
    }

    /// <summary>The higher id comes first.</summary>
    public int CompareTo(AdRewardConfig? other) => other is null ? -1 : other.id.CompareTo(id);
}
