using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A tile of the outro: one thing that the level has paid, and how much of it.</summary>
public sealed class OutroReward : Component
{
    [Authored] internal OutroRewardIcon[] m_RewardIcons = [];

    /// <summary>Flights to the counters begin here.</summary>
    [Authored] internal Transform? m_RewardIconsNode;

    [Authored] internal Label? m_QuantityLabel;

    public enum CustomRewardType
    {
        /// <summary>A currency.</summary>
        None = 0,
        Stars = 1,
    }

    public StaticConfig.CurrencyType CurrentRewardType { get; private set; }

    public CustomRewardType CurrentCustomRewardType { get; private set; }

    public int Quantity { get; private set; }

    public Transform RewardIconsNode => m_RewardIconsNode == null ? Transform : m_RewardIconsNode;

    [Unbuilt("events")]
    public void Setup(StaticConfig.CurrencyType rewardType, CustomRewardType customType, int quantity)
    {
        (CurrentRewardType, CurrentCustomRewardType, Quantity) = (rewardType, customType, quantity);
        foreach (var icon in m_RewardIcons)
            GameObjectUtils.LazySetActive(
                icon.m_Icon, (icon.m_CurrencyType, icon.m_CustomType) == (rewardType, customType));
        if (m_QuantityLabel != null)
            m_QuantityLabel.Text = $"{quantity}";
    }

    public sealed class OutroRewardIcon
    {
        public SceneObject? m_Icon;
        public StaticConfig.CurrencyType m_CurrencyType;
        public CustomRewardType m_CustomType;
    }
}
