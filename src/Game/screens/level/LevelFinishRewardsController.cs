/*
 * Stores the rewards of a finished level, which reach it through a static event from construction
 * until Destroy unsubscribes. They are kept unfiltered and checked against both exclusion lists on
 * each read, so a later change to a list also affects rewards already stored.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the rewards of the last finished level for the screens that follow it.</summary>
public sealed class LevelFinishRewardsController : ASingleton<LevelFinishRewardsController>
{
    [Authored] internal AwardableItemType[] m_ExcludedTypes = [];
    [Authored] internal StaticConfig.CurrencyType[] m_ExcludedCurrencyTypes = [];

    private ItemQuantity[] m_Rewards = [];

    public LevelFinishRewardsController() => LevelConfigController.OnLevelFinishResponse += SetRewards;

    /// <summary>The getter omits excluded rewards.</summary>
    public ItemQuantity[] Rewards
    {
        get => Filter(m_Rewards);
        set => m_Rewards = value;
    }

    public AwardableItemType[] ExcludedTypes { get => m_ExcludedTypes; set => m_ExcludedTypes = value; }

    public StaticConfig.CurrencyType[] ExcludedCurrencyTypes
    {
        get => m_ExcludedCurrencyTypes;
        set => m_ExcludedCurrencyTypes = value;
    }

    /// <summary>
    /// A null response, or one without rewards, clears the stored rewards, so those of an earlier
    /// level do not linger.
    /// </summary>
    public void SetRewards(LevelFinishResponse? response) => m_Rewards = response?.rewards ?? [];

    /// <summary>
    /// Stricter than the getter, which still returns rewards with a quantity of zero.
    /// </summary>
    public bool HasRewards() => m_Rewards.Any(reward => reward.quantity > 0 && !IsExcludedReward(reward));

    public bool IsExcludedReward(ItemQuantity reward) =>
        reward.type == AwardableItemType.Currency
            ? m_ExcludedCurrencyTypes.Contains((StaticConfig.CurrencyType)reward.refId)
            : m_ExcludedTypes.Contains(reward.type);

    /// <summary>Removes excluded rewards. Each is replaced by the last remaining one, so the order changes.</summary>
    public ItemQuantity[] Filter(ItemQuantity[] items)
    {
        // Without a match the caller gets its own array back, not a copy.
        if (!items.Any(IsExcludedReward))
            return items;
        ItemQuantity[] kept = [.. items];
        var count = kept.Length;
        // Running backwards means that the item moved into a gap has already been checked. With X
        // excluded, [A, X, B, C] becomes [A, C, B].
        for (var i = count - 1; i >= 0; i--)
        {
            if (IsExcludedReward(kept[i]))
                kept[i] = kept[--count];
        }
        return kept[..count];
    }

    public override void Destroy()
    {
        LevelConfigController.OnLevelFinishResponse -= SetRewards;
        base.Destroy();
    }
}
