/*
 * Shows one category as a banner whose lock, countdown and "new" tag follow the server's time.
 * Populate stores the category and draws everything once. After that, Frame recomputes the status
 * and redraws the banner only when the lock changes; otherwise it just updates the timer.
 * UpdateStatus is the one place that decides on lock and countdown, and it relies on m_IsOpen from
 * Populate. A tap on an unlocked banner makes the parent modal switch to the category's designs.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Banner of a category. A tap lists its designs.</summary>
public sealed class MapCatalogCategorySlot : AMapCatalogSlot
{
    /// <summary>Visible share at which a banner counts as seen.</summary>
    private const float VIEWED_PERCENTAGE_ONSCREEN = 0.9f;

    [Authored] internal Label m_Title_Normal = null!;
    [Authored] internal Label m_Title_Locked = null!;
    [Authored] internal AsyncImageLAF m_BannerImage = null!;
    [Authored] internal Material? m_BannerImageLockedMaterial;
    [Authored] internal Label m_TimerLabel;
    [Authored] internal SceneObject m_NewTag;
    [Authored] internal Image m_SlotContainerImage = null!;
    [Authored] internal Sprite m_SlotContainerSprite_Normal = null!;
    [Authored] internal Sprite m_SlotContainerSprite_Locked = null!;
    [Authored] internal SceneObject m_LockedOverlay;
    [Authored] internal SceneObject m_ComingSoonMessage;

    private MapCatalogCategoryView? m_MapCategoryView;
    private MapCategory? m_MapCategory;
    /// <summary>
    /// Put back by ShowBanner when the category is not locked, so it has to be read while the image
    /// still has its own material.
    /// </summary>
    private Material? m_DefaultBannerImageMaterial;

    /// <summary>Whether the player can already use something in it.</summary>
    private bool m_IsOpen;
    /// <summary>
    /// Decided in Populate and kept from then on, so the tag stays visible even after the banner
    /// has been marked as viewed.
    /// </summary>
    private bool m_IsNew;
    /// <summary>
    /// Starts equal to m_IsNew, but is cleared once the banner has been seen, so that it is
    /// reported once per Populate.
    /// </summary>
    private bool m_CanMarkAsViewed;
    private bool m_IsLocked;
    private bool m_IsComingSoon;

    public void Populate(MapCatalogCategoryView? view, MapCategory? category, DateTime now)
    {
        if (view == null || category is null)
            return;
        (m_MapCategoryView, m_MapCategory) = (view, category);
        // From here on Frame is active, since it does nothing until a category is set.
        SceneObject.Name = $"Category {category.id}";
        // Must precede RefreshDisplay, whose UpdateStatus uses it to decide whether an end date is
        // worth showing.
        m_IsOpen = category.IsAnyMapItemOpen();
        // Only a season brings a new category. It is called new once the player can do something in it.
        m_IsNew = m_CanMarkAsViewed =
            m_IsOpen && TagUtils.AreTagsTimeLimited(category.tags) && category.IsAnyMapItemAffordable()
            && !ViewedItemManager.Instance.IsViewed(ViewedItemType_IntId.MapCategory, category.id);
        RefreshDisplay(category, now);
    }

    public void OnSlotPressed()
    {
        AudioManager.Instance.PlaySound(
            "event:/sfx/general_ui/" + (m_IsLocked ? "tap_generic_deselect" : "tap_generic_select"));
        // A locked banner only answers with the other sound.
        if (!m_IsLocked && m_MapCategoryView != null)
            m_MapCategoryView.ParentModal.SwitchToItemView(m_MapCategory, null, null);
    }

    protected override void Created() => m_DefaultBannerImageMaterial = m_BannerImage.NewImageSlot.Material;

    protected override void Frame()
    {
        if (m_MapCategory is not { } category)
            return;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var wasLocked = m_IsLocked;
        // Runs each frame because a season or event can begin or end while the catalogue is open.
        UpdateStatus(category, now);
        if (wasLocked == m_IsLocked)
            UpdateTimer(now, m_TimerLabel);
        else
            RefreshDisplay(category, now);
        MarkAsViewedWhenSeen(category);
    }

    private void UpdateStatus(MapCategory category, DateTime now)
    {
        (m_IsLocked, m_IsComingSoon, IsUpcoming, CountdownEndTime) = (false, false, false, default);
        // An event's category is never locked here. It counts down to the start of the event's
        // instance and then to its end, or shows no timer if there is no instance.
        if (category.ltEvent is { } ltEvent)
        {
            if (LTEventManager.Instance.GetInstanceForEventWithId(ltEvent.id) is { } instance)
            {
                IsUpcoming = now < instance.startDate;
                CountdownEndTime = IsUpcoming ? instance.startDate : instance.endDate;
            }
            return;
        }
        if (!TagUtils.AreTagsTimeLimited(category.tags))
            return;
        var tense = TagUtils.DetermineTimeTenseForTags(category.tags, now);
        // Owning a single design keeps the category open out of season, so that the player can
        // still reach it.
        m_IsLocked = tense != TimeTense.Present && !category.AreAnyMapItemsOwned();
        m_IsComingSoon = tense == TimeTense.Future;
        // True for a past season as well, because the date looked up next is then that of its next
        // start, if it has one.
        IsUpcoming = tense != TimeTense.Present;
        var hasDate = tense == TimeTense.Present
            ? TagUtils.DetermineNextEndDateForTags(category.tags, now, out var date)
            : TagUtils.DetermineNextStartDateForTags(category.tags, now, out date);
        // Nobody has to hurry for what is still locked.
        CountdownEndTime = hasDate && (m_IsOpen || tense != TimeTense.Present) ? date : default;
    }

    private void RefreshDisplay(MapCategory category, DateTime now)
    {
        UpdateStatus(category, now);
        m_SlotContainerImage.Sprite = m_IsLocked ? m_SlotContainerSprite_Locked : m_SlotContainerSprite_Normal;
        m_Title_Normal.Text = m_Title_Locked.Text = StringManager.Instance.GetString(category.locIdName);
        SceneNodeView.SetActive(m_Title_Normal, !m_IsLocked);
        SceneNodeView.SetActive(m_Title_Locked, m_IsLocked);
        ShowBanner(category);
        UpdateTimer(now, m_TimerLabel);
        SceneNodeView.SetActive(m_NewTag, m_IsNew && !m_IsLocked);
        SceneNodeView.SetActive(m_LockedOverlay, m_IsLocked);
        // Also covers a future category that is open only because the player owns something in it.
        SceneNodeView.SetActive(m_ComingSoonMessage, m_IsLocked || m_IsComingSoon);
    }

    private void ShowBanner(MapCategory category)
    {
        var banner = category.GetMapCatalogBanner("default");
        if (banner is null)
        {
            DebugUtils.LogError(
                $"No map catalog banner defined for map category with id '{category.id}' (locId: {category.locIdName})! "
                + "Hiding catalog banner instead!");
        }
        // Without a banner only the picture disappears; title, timer and tap keep working.
        m_BannerImage.SceneObject.IsActive = banner is not null;
        if (banner is not null)
            m_BannerImage.SetSpriteAsync(banner);
        // Both image slots change together, so neither keeps the look of the previous state.
        foreach (var slot in new[] { m_BannerImage.OldImageSlot, m_BannerImage.NewImageSlot })
        {
            if (slot != null)
                slot.Material = m_IsLocked ? m_BannerImageLockedMaterial : m_DefaultBannerImageMaterial;
        }
    }

    private void MarkAsViewedWhenSeen(MapCategory category)
    {
        // The cheap check comes first, so the overlap is measured only for new banners not yet
        // seen. A visible share of 0.85 keeps waiting, 0.9 is enough. The view cannot be null
        // here, as Populate sets it together with the category that Frame requires.
        if (!m_CanMarkAsViewed || TransformUtils.GetWorldAARectOverlapRatio(
            m_MapCategoryView!.ScrollViewRect, m_RootTransform) < VIEWED_PERCENTAGE_ONSCREEN)
            return;
        m_CanMarkAsViewed = false;
        ViewedItemManager.Instance.MarkViewed(ViewedItemType_IntId.MapCategory, category.id, viewed: true);
    }
}
