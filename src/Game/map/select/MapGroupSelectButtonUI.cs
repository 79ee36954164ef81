/*
 * Drives one design button: its icon, price or lock, tooltips, selection and timer. Init must run
 * first, as it stores the group and item; Frame, OnButtonPress and VisitGuest do nothing while
 * these are null. ShowState picks owned, earnable, locked or for sale and passes the choice to
 * both tooltips, of which EnableAppropriateToolTip shows at most one. A press changes the town
 * through MapSceneManager and hands selection to MapGroupSelectUI, while Frame keeps the timer
 * current and asks that screen to remove the button when the design is no longer available.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button of a design. A tap previews the design in town.</summary>
public sealed class MapGroupSelectButtonUI : Component
{
    [Authored] internal MapGroupSelectButtonTooltip tooltipNormal = null!;

    /// <summary>Used for designs that increase a venue's earnings.</summary>
    [Authored] internal MapGroupSelectButtonTooltip tooltipBonus = null!;

    [Authored] internal Material lockedMaterial;
    [Authored] internal AsyncImageLAF buttonIcon = null!;
    [Authored] internal Image buttonBGImage = null!;

    /// <summary>Price, or a lock or tick for a design that is not for sale.</summary>
    [Authored] internal Label m_Price = null!;

    [Authored] internal Sprite buttonBGSprite_NotSelected = null!;
    [Authored] internal Sprite buttonBGSprite_Selected = null!;

    /// <summary>Marks the design that the town shows when the selection opens.</summary>
    [Authored] internal SceneObject m_InUseMark;

    /// <summary>
    /// Seconds left as last passed to the tooltips, not a point in time; ShowTimer compares against
    /// it to avoid formatting unchanged text.
    /// </summary>
    private double m_ExpireTime;
    private bool m_MapItemEnabled = true;
    private bool m_IsUpdatePaused;
    private bool m_HasBonus;

    public MapItemGroup? MapGroup { get; private set; }

    public MapItem? MapItem { get; private set; }

    /// <summary>True when the town temporarily blocks the design.</summary>
    public bool ForceDisabled { get; private set; }

    /// <summary>Text id of the reason.</summary>
    public string ForceDisabledMsg { get; set; } = "";

    public bool IsMapItemEnabled => m_MapItemEnabled;

    /// <summary>
    /// Stays false for a design that can be won in the event, although its button shows the lock
    /// icon.
    /// </summary>
    public bool IsLocked { get; private set; }

    /// <summary>What the design costs now, with an icon. Empty if it is not for sale.</summary>
    public string Price { get; private set; } = "";

    /// <summary>Whether only a guest's level is missing.</summary>
    internal bool LeadsToGuest => !ForceDisabled && MapItem is { } item && !item.IsCharacterUnlockRequirementMet()
        && MapItemUnlockRequirementExplain.FindFirstRequirement(item)
            == MapItemUnlockRequirementExplain.CharacterUnlockRequirement(item)
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CharacterTab);

    private IEnumerable<MapGroupSelectButtonTooltip> Tooltips => [tooltipNormal, tooltipBonus];

    /// <summary>Opens the event in which the place's designs can be won.</summary>
    public static void OpenCookingEvent(string mapGroupName)
    {
        // Unsubscribes itself, so one request opens the event after one dismissal only. Being
        // static, the handler does not depend on a button that closed with the screen.
        if (MapGroupManager.InstanceExists)
            MapGroupManager.Instance!.OnMapGroupSelectUIDismiss -= OpenCookingEvent;
        // Used if cooking is locked or no such event is active; an active event whose level is not
        // reached passes its own id instead.
        const int usualEvent = 2;
        var instance = CookingUtils.IsFeatureUnlocked()
            ? LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking)
            : null;
        if (instance is not null && instance.IsUnlockLevelReached())
            CookingUtils.LoadLevelIntro(instance);
        else
            CookEventComingSoonModal.Open(instance?.eventId ?? usualEvent);
    }

    /// <param name="startMapItemName">Design to select first.</param>
    public void Init(MapItemGroup group, MapItem item, string? startMapItemName, bool forceDisabled)
    {
        (MapGroup, MapItem, ForceDisabled) = (group, item, forceDisabled);
        // Name that tutorials refer to.
        var button = buttonBGImage.SceneObject.FindAbove<Button>();
        buttonBGImage.SceneObject.Name = item.name + "_mapgroupselect_button";
        if (button != null)
            button.SceneObject.Name = buttonBGImage.SceneObject.Name;
        m_HasBonus = item.HasPrestigeBonus();
        // Populate returns each tooltip to its price view, so it must precede ShowState, which may
        // choose another.
        foreach (var tooltip in Tooltips)
            tooltip.Populate(group, item);
        buttonIcon.SetSpriteAsync(item.GetIcon());
        ShowState(group, item);
        // Set only here, so previewing other designs does not move the mark.
        SceneNodeView.SetActive(m_InUseMark, item.id == MapManager.GetCurrentStateIdForGroup(group.id));
        EnableAppropriateToolTip(false);
        SetButtonHighlighted(false);
    }

    public void OnButtonPress()
    {
        if (MapGroup is not { } group || MapItem is not { } item)
            return;
        var screen = MapGroupSelectUI.Instance;
        if (screen != null)
            screen.EndHighlight();
        // A design that is already shown is not set again, so no transition is started, but the
        // button is still selected.
        if (MapSceneManager.Instance.GetGroupState(group.name) != item.name)
            MapSceneManager.Instance.SetGroupState(group.name, item.name, GroupTransition.TransitionSpeed.Default);
        EnableToolTip(true);
    }

    public void AccessToolTip(bool enable) => EnableToolTip(enable);

    /// <summary>Selects or deselects the design.</summary>
    public void EnableToolTip(bool enable)
    {
        // Deselecting is done here, while selecting is left to the screen's SetActiveButton;
        // without a screen only the sound plays.
        if (!enable)
        {
            EnableAppropriateToolTip(false);
            SetButtonHighlighted(false);
            return;
        }
        var screen = MapGroupSelectUI.Instance;
        if (screen != null)
            screen.SetActiveButton(this);
        AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_toggle_button");
    }

    public void EnableAppropriateToolTip(bool enable)
    {
        tooltipNormal.SceneObject.IsActive = enable && !m_HasBonus;
        tooltipBonus.SceneObject.IsActive = enable && m_HasBonus;
    }

    public void SetButtonHighlighted(bool highlighted) =>
        buttonBGImage.Sprite = highlighted ? buttonBGSprite_Selected : buttonBGSprite_NotSelected;

    /// <summary>Pauses updates during a purchase, so that the button stays even if the design expires.</summary>
    public void PauseUpdate(bool pause) => m_IsUpdatePaused = pause;

    public void ShowLockedReasonPopup()
    {
        if (string.IsNullOrWhiteSpace(ForceDisabledMsg))
            return;
        var texts = StringManager.Instance;
        GenericMessageQueue.DisplayGenericMessagePopup(
            texts.GetString("MapGroupSelectTooltip:Locked"),
            MapItemUnlockRequirementExplain.ReplaceEpisodeCurrencyPlaceholders(texts.GetString(ForceDisabledMsg)));
    }

    public void DismissAndGoToCookingEvent()
    {
        // Subscribed before the screen closes, so a dismissal raised during the close is not
        // missed.
        if (MapGroupManager.InstanceExists)
            MapGroupManager.Instance!.OnMapGroupSelectUIDismiss += OpenCookingEvent;
        var screen = MapGroupSelectUI.Instance;
        if (screen != null)
            screen.CancelAndClose(SuccessFailCancel.UserCancel);
    }

    protected override void Frame()
    {
        if (MapItem is not { } item)
            return;
        var isOwned = item.IsOwned(true);
        var isVisible = item.IsVisibleInUI();
        var isTimed = isVisible && !isOwned && TagUtils.AreTagsTimeLimited(item.tags);
        // Runs even while updates are paused; only the removal below is held back. Owned or hidden
        // designs get no timer.
        ShowTimer(isTimed, isTimed
            ? TagUtils.DetermineTimeUntilEndForTags(item.tags, ServerTimeController.Instance.GetServerDateTime())
            : 0);
        // Acts only on a change: when an unowned design stops being visible, the flag turns false
        // and the button is removed once, not in every frame.
        if (m_IsUpdatePaused || m_MapItemEnabled == (isOwned || isVisible))
            return;
        m_MapItemEnabled = isOwned || isVisible;
        var screen = MapGroupSelectUI.Instance;
        if (screen != null)
            screen.RemoveButton(this);
    }

    /// <summary>Opens the page of the guest whose level unlocks the design.</summary>
    public void VisitGuest()
    {
        if (MapItem is { } item)
            DeepLinkHelper.ShowGuestAbove(item.prerequisiteCharacterId, () =>
            {
                // Looked up when the callback runs, since the screen may have closed meanwhile.
                // The buttons are rebuilt only if the design is unlocked by then.
                var screen = MapGroupSelectUI.Instance;
                if (screen != null && item.IsUnlocked())
                    screen.RebuildButtons(item.name);
            });
    }

    /// <summary>
    /// Looks only at the reward for tier index 0. The type is compared as well as refId, since an
    /// id alone does not tell the kind of item.
    /// </summary>
    private static bool IsPrizeOfCookingEvent(MapItem item) =>
        LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking) is { } instance
        && LTEventManager.GetLeaderboardTierReward(instance, 0) is { } reward
        && reward.GetItemQuantities().Any(line => line.type == AwardableItemType.MapItem && line.refId == item.id);

    private void ShowState(MapItemGroup group, MapItem item)
    {
        Action<MapGroupSelectButtonTooltip>? show = null;
        IsLocked = false;
        // Order matters: ownership comes first but is ignored while ForceDisabled is set, and the
        // prize check precedes the lock, so a prize still locked shows as earnable even if
        // ForceDisabled. The default design counts as owned without a purchase. If no case
        // applies, show stays null, which means for sale.
        var isOwned = !ForceDisabled && (MapManager.IsGroupStateOwned(group.id, item.id) || item.name == MapItem.DefaultName);
        if (isOwned)
            show = static tooltip => tooltip.ShowAsOwned();
        else if (!item.IsUnlocked() && IsPrizeOfCookingEvent(item))
            show = static tooltip => tooltip.ShowAsEarnable();
        else if (ForceDisabled || !item.IsUnlocked())
        {
            var reason = MapItemUnlockRequirementExplain.FindFirstRequirement(item);
            show = tooltip => ShowAsLocked(
                tooltip, reason ?? StringManager.Instance.GetString("MapGroupSelectTooltip:Locked"));
        }
        Price = show is null
            ? IconUtils.FormatItemQuantitiesWithInlineIconTag(MapManager.GetCurrentCostOfMapItem(group.id, item.id), " ")
            : "";
        m_Price.Text = show is null ? Price : IconUtils.FormatAmountWithInlineIconTag(isOwned ? "check" : "lock");
        if (show is null)
            return;
        foreach (var tooltip in Tooltips)
            show(tooltip);
    }

    private void ShowAsLocked(MapGroupSelectButtonTooltip tooltip, string reason)
    {
        IsLocked = true;
        // LeadsToGuest reads ForceDisabled and MapItem, which Init sets before ShowState. It is
        // false if another requirement is reported first, as the guest's level would then not be
        // enough.
        tooltip.ShowAsLocked(reason, LeadsToGuest);
        buttonBGImage.Material = lockedMaterial;
        buttonIcon.NewImageSlot.Material = lockedMaterial;
    }

    private void ShowTimer(bool isVisible, double seconds)
    {
        foreach (var tooltip in Tooltips)
        {
            tooltip.SetTimerVisible(isVisible);
            // m_ExpireTime is updated after the loop, so both tooltips get the new text; setting
            // it inside would skip the second.
            if (seconds != m_ExpireTime)
                tooltip.SetExpireTime(seconds);
        }
        m_ExpireTime = seconds;
    }
}
