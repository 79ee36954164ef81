using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A tile of the outro: one thing that the level has paid, and how much of it.</summary>
public sealed class OutroReward : Component
{
    /// <summary>Tutorials know it by this name.</summary>
    private const string EpisodeTile = "EpisodeRewardTile";

    [Authored] internal OutroRewardIcon[] m_RewardIcons = [];

    /// <summary>Flights to the counters begin here.</summary>
    [Authored] internal Transform? m_RewardIconsNode;

    [Authored] internal Label? m_QuantityLabel;

    /// <summary>Shows what none of the icons does.</summary>
    [Authored] internal AsyncImageLAF? m_ItemIcon;

    public enum CustomRewardType
    {
        /// <summary>A currency.</summary>
        None = 0,
        Stars = 1,

        /// <summary>An item that is no usual currency.</summary>
        MiscLevelReward = 2,

        // Both are shown as the star of the event.
        ProjectPoints = 3,
        BonusProjectPoints = 4,
    }

    public StaticConfig.CurrencyType CurrentRewardType { get; private set; }

    public CustomRewardType CurrentCustomRewardType { get; private set; }

    public int Quantity { get; private set; }

    /// <summary>None for what levels usually pay.</summary>
    public ItemQuantity? Item { get; private set; }

    /// <summary>The counter of the stars changes with it.</summary>
    public bool IsCountedInStars => CurrentCustomRewardType
        is CustomRewardType.Stars or CustomRewardType.ProjectPoints or CustomRewardType.BonusProjectPoints;

    public Transform RewardIconsNode => m_RewardIconsNode == null ? Transform : m_RewardIconsNode;

    public void Setup(StaticConfig.CurrencyType rewardType, CustomRewardType customType, int quantity)
    {
        (CurrentRewardType, CurrentCustomRewardType, Quantity) = (rewardType, customType, quantity);
        var shown = IsCountedInStars ? CustomRewardType.Stars : customType;
        foreach (var icon in m_RewardIcons)
            GameObjectUtils.LazySetActive(icon.m_Icon, (icon.m_CurrencyType, icon.m_CustomType) == (rewardType, shown));
        if (IsCountedInStars && LTEventUtils.GetCurrentEvent()?.GetStarIcon() is { } ofEvent)
            ShowInstead(ofEvent);
        ReplaceQuantity($"{quantity}");
    }

    /// <summary>Something that the level has paid besides the usual.</summary>
    public void Setup(ItemQuantity item)
    {
        Setup(StaticConfig.CurrencyType.kUndefined, CustomRewardType.MiscLevelReward, item.quantity);
        Item = item;
        if (item.HasEpisodeCurrency())
            SceneObject.Name = EpisodeTile;
        ShowInstead(item.GetLargeIcon());
    }

    /// <summary>By words in its place.</summary>
    public void ReplaceQuantity(string newString)
    {
        if (m_QuantityLabel != null)
            m_QuantityLabel.Text = newString;
    }

    private void ShowInstead(AssetInfo? picture)
    {
        foreach (var icon in m_RewardIcons)
            GameObjectUtils.LazySetActive(icon.m_Icon, false);
        if (m_ItemIcon != null)
            m_ItemIcon.SetSpriteAsync(picture);
    }

    public sealed class OutroRewardIcon
    {
        public SceneObject? m_Icon;
        public StaticConfig.CurrencyType m_CurrencyType;
        public CustomRewardType m_CustomType;
    }
}
