using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward for the winner of an event, shown above the leaderboard or the other rewards.</summary>
public sealed class GrandPrizeView : Component
{
    [Authored] internal SceneObject? m_GrandPrizeBG;
    [Authored] internal SceneObject m_GrandPrizeContainer;
    [Authored] internal AsyncImageLAF m_GrandPrizeIcon;

    /// <summary>Upward shift of the picture while no bonus is shown below it.</summary>
    [Authored] internal float m_GrandPrizeIconNonPrestigeYOffset;

    /// <summary>Shows the point bonus that the prize gives its owner. Null where there is no room to say of what.</summary>
    [Authored] internal SceneObject? m_GrandPrizeBonusRoot;
    [Authored] internal Label? m_GrandPrizeBonusAmount;

    /// <summary>Says of what the owner wins more.</summary>
    [Authored] internal Label? m_GrandPrizeBonusText;

    [Authored] internal Label m_GrandPrizeDescLabel;

    /// <summary>Null where there is no room for it.</summary>
    [Authored] internal Label? m_GrandPrizeName;

    /// <summary>Authored position.</summary>
    private float? m_IconY;

    public bool HasPrize { get; private set; }

    public void Populate(LTEventInstance instance)
    {
        var tier = LTEventManager.GetEventRewardTier(instance, 0);
        HasPrize = tier?.reward is not null;
        GameObjectUtils.LazySetActive(m_GrandPrizeContainer, HasPrize);
        GameObjectUtils.LazySetActive(m_GrandPrizeBG, HasPrize);
        if (tier?.reward is not { } reward)
            return;
        var percent = LeaderboardPrizes.GetBonusPercent(reward);
        GameObjectUtils.LazySetActive(m_GrandPrizeBonusRoot, percent > 0);
        if (m_GrandPrizeBonusAmount != null)
            m_GrandPrizeBonusAmount.Text = "+" + StringUtils.FormatPercent(percent);
        if (m_GrandPrizeBonusText != null)
            m_GrandPrizeBonusText.Text = LeaderboardPrizes.DescribeBonus(instance.eventId);
        ShowIcon(reward, percent > 0);
        if (m_GrandPrizeName != null)
            m_GrandPrizeName.Text = reward.contents.FirstOrDefault()?.GetItemName(true) ?? "";
        m_GrandPrizeDescLabel.Text = StringManager.Instance.GetString(
            tier.max == tier.min ? "Leaderboard:GrandPrize:ForOne" : "Leaderboard:GrandPrize:Description")
            .Replace("{0}", $"{tier.max - tier.min + 1}");
    }

    private void ShowIcon(RewardForClient reward, bool hasBonus)
    {
        var place = m_GrandPrizeIcon.SceneObject.Transform;
        m_IconY ??= place.LocalPosition.Y;
        place.LocalPosition = place.LocalPosition with
        {
            Y = m_IconY.Value + (hasBonus ? 0 : m_GrandPrizeIconNonPrestigeYOffset),
        };
        m_GrandPrizeIcon.SetSpriteAsync(LeaderboardPrizes.GetIcon(reward));
    }
}
