/*
 * Draws one look of the town hall as locked, available or owned, and passes taps to the page.
 * Populate binds the row to a look, and UpdateSlotVisuals then redraws everything that depends on
 * selection, ownership and requirements. A tap doesn't change the row itself: the page's
 * SelectItem decides, and calls UpdateSlotVisuals on the affected rows. Rows are recycled, so both
 * methods have to reset whatever an earlier look left behind.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row for one look of the town hall.</summary>
public sealed class TownHallCustomizeSlot : Component
{
    /// <summary>Each of the three backgrounds has a child named "Selected".</summary>
    [Authored] internal SceneObject m_BackgroundLocked;

    [Authored] internal SceneObject m_BackgroundComplete;
    [Authored] internal SceneObject m_BackgroundOwned;
    [Authored] internal Image m_ItemIcon;
    [Authored] internal Label m_ItemName;
    [Authored] internal MementoDisplay[] m_MementoDisplays = [];
    [Authored] internal Label m_IsEquippedLabel;
    [Authored] internal SceneObject m_EquippedTick;
    [Authored] internal Label m_PreviewLabel;
    [Authored] internal MarrowickUITimer m_Timer;
    [Authored] internal SceneObject m_ExpiredContainer;
    [Authored] internal SceneObject m_LockedIcon;
    [Authored] internal Label m_UnlockedLabel;

    /// <summary>Names the quest that asks for the look, in place of <see cref="m_UnlockedLabel"/>.</summary>
    [Authored] internal Label m_QuestLabel;

    /// <summary>Replaces the keepsakes when the look can be bought.</summary>
    [Authored] internal Label m_PriceLabel;

    /// <summary>Shown while another look is in use.</summary>
    [Authored] internal Label m_OwnedLabel;

    /// <summary>
    /// Found in Populate, so it is null before the first look is shown.
    /// </summary>
    private Button? m_SelectButton;

    public TownHallCustomizeTab.MapItemAndGroup? MapItemAndGroup { get; private set; }

    /// <summary>
    /// Searched anew on each use; null when the row isn't below a page.
    /// </summary>
    private TownHallCustomizeTab? Page => SceneObject.FindAbove<TownHallCustomizeTab>();

    public void Populate(TownHallCustomizeTab.MapItemAndGroup pair)
    {
        MapItemAndGroup = pair;
        SceneObject.Name = $"MapItem{pair.Item.id}";
        m_SelectButton = SceneObject.FindBelow<Button>(withInactive: true);
        if (m_SelectButton != null)
        {
            m_SelectButton.SceneObject.Name = $"MapItemButton{pair.Item.id}";
            // TimerExpired may have disabled the button for the row's previous look.
            m_SelectButton.IsInteractable = true;
        }
        SceneNodeView.SetActive(m_ExpiredContainer, false);
        // Fills the keepsakes before UpdateSlotVisuals, which may replace them with the price.
        TownHallModal.FillMementoDisplaysForMapItem(pair.Item, m_MementoDisplays);
        // The item may have been selected before its row was recycled.
        UpdateSlotVisuals(Page is var page && page != null && page.IsItemSelected(pair));
        IconUtils.ShowWhenLoaded(m_ItemIcon, pair.Item.GetIcon());
        m_ItemName.Localize(pair.Item.GetNameLocId());
    }

    /// <summary>
    /// Can be called repeatedly, because it hides all variants first and then shows those that
    /// apply. Does nothing before Populate.
    /// </summary>
    public void UpdateSlotVisuals(bool selected)
    {
        if (MapItemAndGroup is not { } pair)
            return;
        SceneNodeView.SetActive(
            [m_BackgroundLocked, m_BackgroundComplete, m_BackgroundOwned, m_LockedIcon], false);
        SceneNodeView.SetActive(m_UnlockedLabel, false);
        SceneNodeView.SetActive(m_QuestLabel, false);
        SceneNodeView.SetActive(m_PriceLabel, false);
        // An owned look is equipped by tapping, so only one that isn't owned is marked as a
        // preview.
        SceneNodeView.SetActive(m_PreviewLabel, selected && !pair.IsOwned);
        SceneNodeView.SetActive(m_IsEquippedLabel, pair.IsEquipped);
        SceneNodeView.SetActive(m_EquippedTick, pair.IsEquipped);
        SceneNodeView.SetActive(m_OwnedLabel, pair.IsOwned && !pair.IsEquipped);
        // A negative time becomes 0, which sets no end. 0 becomes 1, a moment long past, so the
        // timer counts it as run out. Other times, such as 5000, stay as they are.
        var end = TownHallModal.GetEarliestExpirationTimeMS(pair.Item);
        // An item that is not available now counts as expired.
        m_Timer.PopulateEndDateMS(end < 0 ? 0 : Math.Max(end, 1));
        // Ownership wins over the requirements, which are not checked for an owned look.
        var background = m_BackgroundOwned;
        if (!pair.IsOwned)
        {
            // Both the keepsakes and the dates must allow the look; otherwise it is drawn as
            // locked.
            var isOpen = pair.Item.AreMementoUnlockRequirementsMet()
                && pair.Item.AreTemporalUnlockRequirementsMet(ServerTimeController.Instance.GetServerDateTime());
            background = isOpen ? m_BackgroundComplete : m_BackgroundLocked;
            SceneNodeView.SetActive(m_LockedIcon, !isOpen);
            // The hint is left out for the selected row, which shows the preview label, and for
            // looks tagged as time-limited.
            if (isOpen && !selected && !TagUtils.AreTagsTimeLimited(pair.Item.tags))
                ShowWhatItIsFor(pair.Item);
            if (isOpen)
                TownHallModal.ShowPriceInsteadOfMementos(pair.Item, m_PriceLabel, m_MementoDisplays);
        }
        // The other two backgrounds were hidden at the start, so one remains visible.
        SceneNodeView.SetActive(background, true);
        // What is in use always looks the same.
        SceneNodeView.SetActive(background.FindChild("Selected"), selected && !pair.IsEquipped);
    }

    public void Select()
    {
        UpdateSlotVisuals(true);
        MementoDisplay.CloseDetails();
    }

    public void Deselect(bool allowEquipped)
    {
        UpdateSlotVisuals(false);
        MementoDisplay.CloseDetails();
    }

    public void SelectButtonTapped()
    {
        var page = Page;
        if (page == null || MapItemAndGroup is not { } pair)
            return;
        // The expiry is checked at the tap too, so an expired look can't be selected even if the
        // button still reacts.
        if (TownHallModal.IsExpired(pair.Item))
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_2");
        else
            page.SelectItem(pair);
    }

    public void TimerExpired()
    {
        // Checks the look itself, because the event alone doesn't prove that the look shown now
        // has expired.
        if (MapItemAndGroup is not { } pair || !TownHallModal.IsExpired(pair.Item))
            return;
        SceneNodeView.SetActive(m_ExpiredContainer, true);
        if (m_SelectButton != null)
            m_SelectButton.IsInteractable = false;
        // Redraws the row only. The page drops its own selection in Frame, when the same end time
        // has passed.
        Deselect(allowEquipped: false);
    }

    private void ShowWhatItIsFor(MapItem item)
    {
        // Shows either the quest label or the general one, depending on whether a quest asks for
        // this look.
        var quest = QuestUtils.FindQuestForLook(item);
        SceneNodeView.SetActive(quest.IsValid ? m_QuestLabel : m_UnlockedLabel, true);
        if (quest.IsValid)
            m_QuestLabel.Localize("TownHall:Wanted", [quest.GetLocalizedName()]);
    }

    protected override void Created()
    {
        // Subscribed once per row object, not for each look that the row shows.
        m_Timer.OnTimerExpiredEvent += TimerExpired;
        SceneNodeView.SetActive(m_ExpiredContainer, false);
    }
}
