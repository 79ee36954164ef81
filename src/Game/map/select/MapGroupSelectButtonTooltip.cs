/*
 * Fills in a design's name, cost and bonus and switches between price, owned, earnable and locked
 * views. Call Populate first, since it ends in the price view; a ShowAs method can then replace
 * that. The views exclude each other because they go through Show, which activates one part and
 * hides the others. The timer is separate and is set through SetTimerVisible and SetExpireTime.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a design's name and price, or why it has no price.</summary>
public sealed class MapGroupSelectButtonTooltip : Component
{
    [Authored] internal Image m_BG = null!;
    [Authored] internal Label m_NameLabel = null!;
    [Authored] internal Label? m_CostLabel;
    [Authored] internal Label? m_BonusPercentLabel;
    [Authored] internal Material m_LockedMaterial;
    [Authored] internal SceneObject m_TimerContainer;
    [Authored] internal SceneObject m_LockedContainer;

    /// <summary>Says what unlocks the design.</summary>
    [Authored] internal Label m_LockedLabel = null!;

    /// <summary>Leads to the guest whose level unlocks the design.</summary>
    [Authored] internal SceneObject m_GuestContainer;

    [Authored] internal SceneObject m_OwnedContainer;
    [Authored] internal SceneObject m_EarnableContainer;

    public void Populate(MapItemGroup mapGroup, MapItem mapItem)
    {
        m_NameLabel.Localize(mapItem.GetNameLocId());
        var cost = MapManager.GetCurrentCostOfMapItem(mapGroup.id, mapItem.id);
        if (m_CostLabel != null)
            m_CostLabel.Text = IconUtils.FormatItemQuantitiesWithInlineIconTag(cost, " ");
        if (m_BonusPercentLabel != null)
            m_BonusPercentLabel.Text = "+" + StringUtils.FormatPercent(
                StaticConfigController.Instance.GetMapItemPrestigeBonusPercent(mapItem.id));
        ResetState();
    }

    /// <summary>
    /// Without a cost label Show gets null and hides every part it knows.
    /// </summary>
    public void ResetState() => Show(m_CostLabel == null ? null : m_CostLabel.SceneObject);

    public void ShowAsOwned() => Show(m_OwnedContainer);

    public void ShowAsEarnable() => Show(m_EarnableContainer);

    public void ShowAsLocked(string reason, bool leadsToGuest)
    {
        Show(m_LockedContainer);
        // Must follow Show, which hides the guest container along with the other parts.
        m_GuestContainer.IsActive = leadsToGuest;
        m_LockedLabel.Text = reason;
        m_BG.Material = m_LockedMaterial;
        m_NameLabel.Colour = m_LockedLabel.Colour = Colour.Black;
    }

    public void SetTimerVisible(bool visible) => m_TimerContainer.IsActive = visible;

    public void SetExpireTime(double seconds)
    {
        // The timer may be hidden while its text is set, so inactive labels are searched too.
        var label = m_TimerContainer.FindBelow<Label>(withInactive: true);
        // Clamped before the cast, since int cannot hold every double: -5 gives 0, and 90.7 gives
        // 90.
        if (label != null)
            label.Text = TimeFormatUtils.TextFormatTimeLeft((int)Math.Clamp(seconds, 0, int.MaxValue), isShort: true);
    }

    private void Show(SceneObject? shown)
    {
        var price = m_CostLabel == null ? null : m_CostLabel.SceneObject;
        foreach (var part in new[] { price, m_LockedContainer, m_GuestContainer, m_OwnedContainer, m_EarnableContainer })
        {
            if (part != null)
                part.IsActive = part == shown;
        }
    }
}
