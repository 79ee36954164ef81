namespace Marrowick.Game;

/// <summary>A reward that waits at some balance of an episode's currency.</summary>
public sealed class EpisodeCurrencyMeterNode(DictParser parser)
{
    public static readonly Func<DictParser, EpisodeCurrencyMeterNode> Parse = parser => new(parser);

    public readonly int baseThreshold = parser.GetInt("threshold");
    public readonly RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse);

    /// <summary>Shown off, to play for.</summary>
    public readonly bool isChaseItem = parser.GetBool("chaseItem");

    public readonly bool isOnceOnlyCollected = parser.GetBool("collected");

    /// <summary>Can be collected again at each <see cref="thresholdRepeatInterval"/>.</summary>
    public readonly bool isRepeating = parser.GetBool("bonus");

    public readonly int thresholdRepeatInterval = parser.GetInt("thresholdRepeatInterval");
    public readonly int numRepeatCollects = parser.GetInt("numRepeatCollects");

    /// <summary>Belongs to the paid meter; the answer that carries the node says so.</summary>
    public bool IsPaidNode { get; private set; }

    public bool IsPremiumNode { get; private set; }

    /// <summary>A reward of several things counts as none of them.</summary>
    private RewardItemForClient? OnlyItem => reward is { contents: [var item] } ? item : null;

    public static int GetNumRewardsReadyToClaim(EpisodeCurrencyMeterNode?[]? nodes, int balance)
    {
        var count = 0;
        foreach (var node in nodes ?? [])
            count += node?.IsReadyToClaim(balance) == true ? 1 : 0;
        return count;
    }

    /// <summary>
    /// The order in which several rewards are shown: each sort of item for itself, from the highest threshold down;
    /// then boxes, looks of the town and whatever is not one item.
    /// </summary>
    public static int CompareNodes(EpisodeCurrencyMeterNode? first, EpisodeCurrencyMeterNode? other) =>
        Rank(first).CompareTo(Rank(other));

    public void SetIsPaid(bool value) => IsPaidNode = value;

    public void SetIsPremium(bool value) => IsPremiumNode = value;

    public int GetThreshold() =>
        isRepeating ? baseThreshold + thresholdRepeatInterval * (numRepeatCollects + 1) : baseThreshold;

    public bool HasReward() => reward is { contents.Length: > 0 };

    public bool IsReadyToClaim(int eventCurrencyBalance) =>
        HasReward() && !IsClaimed() && eventCurrencyBalance >= GetThreshold();

    public bool IsClaimed() => !isRepeating && isOnceOnlyCollected;

    public bool IsRewardMapItemType() => OnlyItem is { type: AwardableItemType.MapItem };

    /// <summary>The reward is a box with things in it.</summary>
    public bool IsRewardPigType() =>
        OnlyItem?.nestedReward is { } box && Array.Exists(box.assets, a => a.assetTypeTagsList is ["pig", _]);

    private static (bool, bool, bool, AwardableItemType?, int) Rank(EpisodeCurrencyMeterNode? node) => node is null
        ? (true, false, false, null, 0)
        : (node.OnlyItem is null, node.IsRewardMapItemType(), node.IsRewardPigType(), node.OnlyItem?.type,
            -node.baseThreshold);
}
