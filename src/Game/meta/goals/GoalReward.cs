using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward of a goal with its amount. Hidden without a reward.</summary>
public sealed class GoalReward : Component
{
    [Authored] internal Label m_Amount = null!;
    [Authored] internal AsyncImageLAF m_Icon = null!;

    /// <summary>Uses the reward's own picture for all of its items.</summary>
    public static (AssetInfo? Icon, int Amount) Read(DailyGoal? goal)
    {
        if (goal?.reward is not { } reward)
            return (null, 0);
        if (reward.GetIcon("default") is { } own)
            return (own, 1);
        return reward.contents is [var first, ..]
            ? (first.GetItemQuantity().GetAssetInfo("default"), first.quantity)
            : (null, 0);
    }

    public void Show(AssetInfo? icon, int amount)
    {
        SceneObject.IsActive = icon is not null && amount >= 1;
        if (!SceneObject.IsActive)
            return;
        // The plus tells it from a price.
        m_Amount.Text = "+" + StringUtils.FormatNumber(amount);
        m_Icon.SetSpriteAsync(icon);
    }
}
