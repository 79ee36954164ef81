/*
 * Holds the reward id, daily limit, cooldown and value of one advertisement placement, read once
 * by Parse and fixed afterwards. It only carries the limits and does not enforce them; its
 * ordering puts higher ids first.
 */
namespace Marrowick.Game;

/// <summary>Reward for watching an advertisement in one placement, and its limits.</summary>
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
        // Enum.Parse is case-sensitive here, so the server's text has to match a member name
        // exactly.
        adRewardType = parser.GetEnum("type", Enum.Parse<AdRewardType>);
        rewardId = parser.GetInt("rewardId");
        dailyLimit = parser.GetInt("dailyLimit");
        cooldownMinutes = parser.GetInt("cooldownInMinutes");
        usdValueInCents = parser.GetInt("usdValueInCents");
    }

    /// <summary>
    /// The member names double as the server's values, so renaming one breaks parsing.
    /// </summary>
    public enum AdRewardType
    {
        globalStore,
        supplies,
        energy,
        questAd,
        levelEnd,
    }

    /// <summary>Sorts by descending id.</summary>
    public int CompareTo(AdRewardConfig? other) => other is null ? -1 : other.id.CompareTo(id);
}
