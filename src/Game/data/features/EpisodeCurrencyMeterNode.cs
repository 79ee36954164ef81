namespace Marrowick.Game;

/// <summary>Reward that unlocks at a certain balance of an episode's currency.</summary>
public sealed class EpisodeCurrencyMeterNode(DictParser parser)
{
    public static readonly Func<DictParser, EpisodeCurrencyMeterNode> Parse = parser => new(parser);

    public readonly int baseThreshold = parser.GetInt("threshold");
    public readonly RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse);

    /// <summary>Whether the reward is highlighted as a main prize.</summary>
    public readonly bool isChaseItem = parser.GetBool("chaseItem");

    public readonly bool isOnceOnlyCollected = parser.GetBool("collected");

    /// <summary>Whether it can be collected again after each <see cref="thresholdRepeatInterval"/>.</summary>
    public readonly bool isRepeating = parser.GetBool("bonus");

    public readonly int thresholdRepeatInterval = parser.GetInt("thresholdRepeatInterval");
    public readonly int numRepeatCollects = parser.GetInt("numRepeatCollects");

    /// <summary>Whether it belongs to the paid meter. Set by the response that contains the node.</summary>
    public bool IsPaidNode { get; private set; }

    public bool IsPremiumNode { get; private set; }

    /// <summary>Null when the reward has more than one item.</summary>
    private RewardItemForClient? OnlyItem => reward is { contents: [var item] } ? item : null;

    public static int GetNumRewardsReadyToClaim(EpisodeCurrencyMeterNode?[]? nodes, int balance)
    {
        var count = 0;
        foreach (var node in nodes ?? [])
            count += node?.IsReadyToClaim(balance) == true ? 1 : 0;
        return count;
    }

    /// <summary>
    /// Display order of several rewards: single items by type with descending thresholds, then boxes, town designs and
    /// everything else.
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

    /// <summary>Whether the reward is a box with several items.</summary>
    public bool IsRewardPigType() =>
        OnlyItem?.nestedReward is { } box && Array.Exists(box.assets, a => a.assetTypeTagsList is ["pig", _]);

    private static (bool, bool, bool, AwardableItemType?, int) Rank(EpisodeCurrencyMeterNode? node) => node is null
        ? (true, false, false, null, 0)
        : (node.OnlyItem is null, node.IsRewardMapItemType(), node.IsRewardPigType(), node.OnlyItem?.type,
            -node.baseThreshold);
}
