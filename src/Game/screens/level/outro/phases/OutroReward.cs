using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward tile of the outro, with one reward and its quantity.</summary>
public sealed class OutroReward : Component
{
    /// <summary>Object name that tutorials refer to.</summary>
    private const string EpisodeTile = "EpisodeRewardTile";

    [Authored] internal OutroRewardIcon[] m_RewardIcons = [];

    /// <summary>Starting point of flights to the counters.</summary>
    [Authored] internal Transform m_RewardIconsNode;

    [Authored] internal Label m_QuantityLabel;

    /// <summary>Used for rewards without an icon of their own.</summary>
    [Authored] internal AsyncImageLAF m_ItemIcon;

    public enum CustomRewardType
    {
        /// <summary>Regular currency.</summary>
        None = 0,
        Stars = 1,

        /// <summary>Any item other than a regular currency.</summary>
        MiscLevelReward = 2,

        // Both are shown as the event's star.
        ProjectPoints = 3,
        BonusProjectPoints = 4,
    }

    public StaticConfig.CurrencyType CurrentRewardType { get; private set; }

    public CustomRewardType CurrentCustomRewardType { get; private set; }

    public int Quantity { get; private set; }

    /// <summary>Null for the regular currencies.</summary>
    public ItemQuantity? Item { get; private set; }

    /// <summary>True when the reward changes the star counter.</summary>
    public bool IsCountedInStars => CurrentCustomRewardType
        is CustomRewardType.Stars or CustomRewardType.ProjectPoints or CustomRewardType.BonusProjectPoints;

    public Transform RewardIconsNode => m_RewardIconsNode;

    public void Setup(StaticConfig.CurrencyType rewardType, CustomRewardType customType, int quantity)
    {
        (CurrentRewardType, CurrentCustomRewardType, Quantity) = (rewardType, customType, quantity);
        var shown = IsCountedInStars ? CustomRewardType.Stars : customType;
        foreach (var icon in m_RewardIcons)
            GameObjectUtils.LazySetActive(icon.m_Icon, (icon.m_CurrencyType, icon.m_CustomType) == (rewardType, shown));
        if (IsCountedInStars && LTEventUtils.GetCurrentEvent()?.GetStarIcon() is { } ofEvent)
            ShowInstead(ofEvent);
        ReplaceQuantity(StringUtils.FormatNumber(quantity));
    }

    /// <summary>Sets up a reward other than the regular currencies.</summary>
    public void Setup(ItemQuantity item)
    {
        Setup(StaticConfig.CurrencyType.kUndefined, CustomRewardType.MiscLevelReward, item.quantity);
        Item = item;
        HoverHint.SetText(SceneObject, item.GetEffect());
        if (item.HasEpisodeCurrency())
            SceneObject.Name = EpisodeTile;
        if (item.GetDurationText() is { } duration)
            ReplaceQuantity(duration);
        if (item.IsClothes)
            m_QuantityLabel.SceneObject.Parent!.IsActive = false;
        ShowInstead(LevelOutroController.Instance.FindPrizePicture(item) ?? item.GetLargeIcon());
    }

    public void ReplaceQuantity(string newString) => m_QuantityLabel.Text = newString;

    private void ShowInstead(AssetInfo? picture)
    {
        foreach (var icon in m_RewardIcons)
            GameObjectUtils.LazySetActive(icon.m_Icon, false);
        m_ItemIcon.SetSpriteAsync(picture);
    }

    public sealed class OutroRewardIcon
    {
        public SceneObject? m_Icon;
        public StaticConfig.CurrencyType m_CurrencyType;
        public CustomRewardType m_CustomType;
    }
}
