/*
 * Shows one design with its name, price, timer and lock, and takes the player to where it can be
 * chosen or won. Populate stores the design and draws it; Frame then repeats UpdateStatus and
 * redraws everything only when m_IsUnlocked changes. The drawing methods read the fields that
 * UpdateStatus sets, so it has to run before them. A tap goes to DeepLinkToMapItem or
 * ShowUnlockRequirements, which both close the catalogue before they move on. Choose then handles
 * the selection in town and the way back.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Design in the town's catalogue. A tap leads to its place, or explains what is required first.</summary>
public sealed class MapCatalogItemSlot : AMapCatalogSlot
{
    [Authored] internal Material m_LockedMaterial = null!;
    [Authored] internal Sprite m_NormalContainerSprite = null!;
    [Authored] internal Sprite m_LockedContainerSprite = null!;
    [Authored] internal Image m_SlotContainerImage = null!;
    [Authored] internal Label m_ItemNameLabel_Normal = null!;
    [Authored] internal Label m_ItemNameLabel_Locked = null!;

    /// <summary>Height that the name leaves to a line or time below it.</summary>
    [Authored] internal float m_RoomBelowName;

    /// <summary>Says which look the place has now, whether this is it, what it is for, or what unlocks it.</summary>
    [Authored] internal Label m_InsteadOf = null!;

    [Authored] internal AsyncImageLAF m_ItemIcon = null!;
    [Authored] internal SceneObject m_LockedOverlay;

    /// <summary>Marks the design that the place has now.</summary>
    [Authored] internal SceneObject m_OwnedCheckmark;

    /// <summary>Button that leads to the place, with the price of a design that the player does not own yet.</summary>
    [Authored] internal SceneObject? m_CostButton;

    /// <summary>
    /// Its width is the room that two prices share; without it, they are placed side by side with
    /// no gap.
    /// </summary>
    [Authored] internal CanvasTransform? m_CostDisplaysContainer;
    [Authored] internal Label m_TimerLabel_Normal;
    [Authored] internal Label m_TimerLabel_Locked;
    [Authored] internal CanvasFlashAnimRenderer? m_TimerIconRenderer;
    /// <summary>
    /// Used for a price in one currency. The two dual displays take over when there are two, and
    /// the unused ones are hidden.
    /// </summary>
    [Authored] internal CurrencyDisplay? m_SingleCostDisplay;
    [Authored] internal CurrencyDisplay? m_DualCostDisplay1;
    [Authored] internal CurrencyDisplay? m_DualCostDisplay2;

    /// <summary>Lock, and the button that leads to the event in which the design can be won.</summary>
    [Authored] internal SceneObject m_PlayButton;

    [Authored] internal Label? m_BonusAmountLabel;
    [Authored] internal Label? m_BonusText;

    private Material? m_DefaultIconMaterial;
    /// <summary>
    /// Handed to the popup with the requirements, so that it explains the lock as of the moment at
    /// which the slot determined it.
    /// </summary>
    private DateTime m_TimeOfLastUnlockCheck;
    /// <summary>
    /// Between 0 and 2; tells LayOutCosts which displays to place.
    /// </summary>
    private int m_NumCostDisplays;
    /// <summary>
    /// Which of two layouts the name labels have now. It starts as true, so the labels must be
    /// authored at the full height that a name without a line below it gets.
    /// </summary>
    private bool m_IsNameAlone = true;
    private bool m_IsOwned;
    /// <summary>
    /// True for a design that is owned, can be chosen now or can be won in the running cooking
    /// event. It decides both the look and what a tap does.
    /// </summary>
    private bool m_IsUnlocked;

    public bool IsPrestigeItem { get; private set; }

    public MapItem? MapItem { get; private set; }

    /// <param name="introPopUpDelay">Seconds.</param>
    public void Populate(MapCatalogItemView? view, MapItem? mapItem, DateTime now, float introPopUpDelay)
    {
        // The view is only checked, not kept. Without a design, Frame and taps do nothing.
        if (view == null || mapItem is null)
            return;
        (MapItem, IsPrestigeItem) = (mapItem, mapItem.HasPrestigeBonus());
        SceneObject.Name = $"Look {mapItem.mapItemGroup?.name} {mapItem.name}";
        // Needs IsPrestigeItem, which selects between price and bonus.
        RefreshDisplay(mapItem, now);
        DoIntroPopUpTween(introPopUpDelay);
    }

    public void OnSlotPressed()
    {
        if (MapItem is null)
            return;
        AudioManager.Instance.PlaySound(
            "event:/sfx/general_ui/" + (m_IsUnlocked ? "tap_generic_select" : "tap_generic_deselect"));
        // An owned design counts as unlocked, so a tap on it leads to its place too.
        if (m_IsUnlocked)
            DeepLinkToMapItem(false);
        else
            ShowUnlockRequirements();
    }

    /// <summary>Also offers to go to where a prize can be won now.</summary>
    public void ShowUnlockRequirements()
    {
        if (MapItem is null)
            return;
        // The offer needs both a place to go to and a text that says what is missing. If either is
        // absent, the plain popup explains the requirements instead.
        if (MapPrizeSources.FindWay(MapItem) is not { } go
            || MapItemUnlockRequirementExplain.FindFirstRequirement(MapItem) is not { } requirement)
        {
            MapItemUnlockRequirementExplain.ShowUnlockRequirementsPopup(MapItem, m_TimeOfLastUnlockCheck, true);
            return;
        }
        var texts = StringManager.Instance;
        SceneUtils.DisplayGenericConfirmationPopup(
            texts.GetString("MapCatalogModal:ItemSlot:LockedMsg"),
            requirement,
            texts.GetString("QuestModal:Slot:GoActionButton"),
            texts.GetString("OutOfEnergyModal:Later"),
            isConfirmed =>
            {
                // Looked up only when the player answers, since the catalogue may have gone by
                // then. The way leads on only if it has really closed.
                var modal = MapCatalogModal.CurrentInstance;
                if (isConfirmed && modal != null)
                    modal.Close(allowWhenTransitioning: true, isClosed =>
                    {
                        if (isClosed)
                            go();
                    });
            });
    }

    /// <summary>
    /// Opens the selection of the place's design in town. Afterwards, it reopens the event from which the player came, and
    /// the catalogue if nothing was chosen.
    /// </summary>
    public void DeepLinkToMapItem(bool allowWhenTransitioning)
    {
        var modal = MapCatalogModal.CurrentInstance;
        if (MapItem is not { mapItemGroup: { } group } item || modal == null)
            return;
        // Everything needed for the way back is read now, because the catalogue is closed and
        // other popups are removed before Choose runs.
        var category = modal.GetDisplayedMapCategory();
        var position = modal.m_MapItemView.ScrollPosition;
        var origin = NIPEventHomeModal.GetCurrentlyShowingModalNIPEventInstance();
        var level = EventLevelSelectModal.SelectedLevel;
        modal.Close(allowWhenTransitioning, isClosed =>
        {
            // Parts of the town hall are chosen in its own modal, so they skip Choose and with it
            // the return to the event or catalogue.
            if (isClosed && TownHallModal.HasPart(group))
                DeepLinkHelper.NavigateToTownHallAndRemovePopups(TownHallModal.CustomizeTab, -1, item);
            else if (isClosed)
                DeepLinkHelper.NavigateToMapAndRemovePopups(_ => Choose(group, item, category, position, origin, level));
        });
    }

    public void DismissAndGoToCookingEvent()
    {
        var modal = SceneObject.FindAbove<MapCatalogModal>();
        var needed = AssetRequirementSet.GetInstance(AssetRequirementNames.kCookingEventDLC);
        // The button does nothing until the event's assets are loaded, as its level intro would
        // open without them otherwise.
        if (needed == null || !needed.IsLoaded() || modal == null)
            return;
        modal.Close(allowWhenTransitioning: true, static isClosed =>
        {
            // The event is looked up after closing, so if none is active by then, only the
            // catalogue closes.
            if (isClosed && LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking) is { } instance)
                CookingUtils.LoadLevelIntro(instance);
        });
    }

    /// <summary>
    /// RefreshDisplay restores this material on unlocking, so it has to be the icon's own one and
    /// not the locked one.
    /// </summary>
    protected override void Created() => m_DefaultIconMaterial = m_ItemIcon.NewImageSlot.Material;

    protected override void Frame()
    {
        if (MapItem is not { } item)
            return;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var wasUnlocked = m_IsUnlocked;
        UpdateStatus(item, now);
        // RefreshDisplay also updates timer and prices, hence the return.
        if (wasUnlocked != m_IsUnlocked)
        {
            RefreshDisplay(item, now);
            return;
        }
        ShowTimer(now);
        // Repeated each frame because the bounds of a price may still be empty when ShowCosts
        // runs, and CentreAt skips it then.
        LayOutCosts();
    }

    /// <param name="position">Scroll position at which the list reopens.</param>
    /// <param name="origin">Event to return to; null for none.</param>
    /// <param name="level">Its level to return to; undefined for its home screen.</param>
    private static void Choose(
        MapItemGroup group, MapItem item, MapCategory? category, float position, LTEventInstance? origin,
        LevelPath level)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.MapCatalogDeepLinkToMapItem;
        // A place under construction has no choice of designs. The player stays there and sees why.
        var isBuilding = MapManager.IsGroupBuilding(group.id);
        // Kept in a local, so that the queue that was paused is also the one that continues.
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(source);
        MapSceneManager.Instance.BeginMapGroupSelection(
            group.id, item.id, 0, true, GroupTransition.TransitionSpeed.Full, result =>
            {
                // Comes before each early return; otherwise the town's content would stay paused.
                if (queue != null)
                    queue.Unpause(source);
                if (isBuilding)
                    return;
                // A purchase returns without the catalogue, a cancellation with it. After a
                // failure, the player returns only when the modal about missing currency is
                // closed; if there is no such modal, they stay in town.
                if (result != SuccessFailCancel.Failure)
                    Return(withCatalog: result == SuccessFailCancel.UserCancel);
                else if (Runtime.Scenes.Find<NotEnoughNIPCurrencyModal>() is var shortage && shortage != null)
                    shortage.OnClosed = () => Return(withCatalog: true);
            });

        // After a purchase, the catalogue would cover what the player has just got.
        void Return(bool withCatalog)
        {
            // A player who did not come from an event has nowhere else to return to: after a
            // purchase, nothing opens at all.
            if (origin is null)
                ShowCatalog();
            else if (level.IsDefined)
                DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(origin, level, _ => ShowCatalog());
            else
                DeepLinkHelper.NavigateToLTEventHomeAndRemovePopups(origin, _ => ShowCatalog(), panCamera: true);

            void ShowCatalog()
            {
                // The list can be scrolled only once the modal is showing, so this waits for its
                // callback.
                if (withCatalog)
                    MapCatalogModal.Show(category, null, _ => ScrollBackTo(position));
            }
        }
    }

    /// <summary>
    /// Owning a design is not enough: a place can have several owned designs, but only one current
    /// state. A design without a place is never in use.
    /// </summary>
    private static bool IsInUse(MapItem item) =>
        item.mapItemGroup is { } group && MapManager.GetCurrentStateIdForGroup(group.id) == item.id;

    private static void ScrollBackTo(float position)
    {
        var modal = MapCatalogModal.CurrentInstance;
        if (modal != null)
            modal.m_MapItemView.ScrollBackTo(position);
    }

    /// <summary>Returns the event whose grand prize it is. That of the cooking event has no category of its own.</summary>
    private static LTEvent? FindEvent(MapItem item) =>
        item.mapCategories.Find(static category => category.ltEvent is not null)?.ltEvent
        ?? StaticConfigController.Instance.Config?.ltEvents.Values.FirstOrDefault(static e => e.type == LTEventType.cooking);

    /// <summary>
    /// Only the reward of tier 0 counts. Type and id must both match, as other kinds of reward
    /// carry a refId too.
    /// </summary>
    private static bool IsPrizeOfCookingEvent(MapItem item) =>
        LTEventManager.Instance.GetActiveEventOfType(LTEventType.cooking) is { } instance
        && LTEventManager.GetLeaderboardTierReward(instance, 0) is { } reward
        && reward.GetItemQuantities().Any(line => line.type == AwardableItemType.MapItem && line.refId == item.id);

    /// <summary>
    /// Decides in a fixed order: owned designs are unlocked without a date, then prizes of the
    /// running cooking event, and only then do requirements and dates count.
    /// </summary>
    private void UpdateStatus(MapItem item, DateTime now)
    {
        m_TimeOfLastUnlockCheck = now;
        // Switched off first, so that only the branch for the cooking event can leave it on.
        SceneNodeView.SetActive(m_PlayButton, false);
        m_IsOwned = item.IsOwned(true);
        if (m_IsOwned)
        {
            (m_IsUnlocked, CountdownEndTime) = (true, default);
            return;
        }
        if (IsPrizeOfCookingEvent(item))
        {
            m_IsUnlocked = true;
            SceneNodeView.SetActive(m_PlayButton, true);
            return;
        }
        (m_IsUnlocked, CountdownEndTime) = (false, default);
        // No date can help here, so the slot stays locked without a timer, and ShowReplaced can
        // name the missing requirement. A design without a place ends here as well.
        if (!item.AreNonTemporalUnlockRequirementsMet() || item.mapItemGroup?.CanSelectionBePlayerTriggered() != true)
            return;
        m_IsUnlocked = item.AreTemporalUnlockRequirementsMet(now);
        // An unlocked design counts down to its end, a locked one to its start. If a season starts
        // in two hours, the slot is locked with 7200 seconds left; when they are over, Frame sees
        // the unlock and redraws.
        IsUpcoming = !m_IsUnlocked;
        var hasDate = m_IsUnlocked
            ? TagUtils.DetermineNextEndDateForTags(item.tags, now, out var date)
            : TagUtils.DetermineNextStartDateForTags(item.tags, now, out date);
        CountdownEndTime = hasDate ? date : default;
    }

    private void RefreshDisplay(MapItem item, DateTime now)
    {
        UpdateStatus(item, now);
        m_SlotContainerImage.Sprite = m_IsUnlocked ? m_NormalContainerSprite : m_LockedContainerSprite;
        SceneNodeView.SetActive(m_LockedOverlay, !m_IsUnlocked);
        m_ItemNameLabel_Normal.Text = m_ItemNameLabel_Locked.Text = StringManager.Instance.GetString(item.GetNameLocId());
        SceneNodeView.SetActive(m_ItemNameLabel_Normal, m_IsUnlocked);
        SceneNodeView.SetActive(m_ItemNameLabel_Locked, !m_IsUnlocked);
        m_ItemIcon.NewImageSlot.Material = m_IsUnlocked ? m_DefaultIconMaterial : m_LockedMaterial;
        m_ItemIcon.SetSpriteAsync(item.GetIcon());
        UpdateTimerIcon();
        // Must come before ShowTimer, which checks whether this line is visible to decide how much
        // height the name gets.
        ShowReplaced(item);
        ShowTimer(now);
        ShowCosts(item);
        SceneNodeView.SetActive(m_OwnedCheckmark, m_IsOwned && IsInUse(item));
    }

    private void ShowReplaced(MapItem item)
    {
        // A bonus design that is not owned names its event, whether it is locked or not.
        if (!m_IsOwned && IsPrestigeItem && FindEvent(item) is { } source)
        {
            m_InsteadOf.SceneObject.IsActive = true;
            m_InsteadOf.Localize("MapCatalogModal:FirstPlace", [StringManager.Instance.GetString(source.locIdTitle)]);
            return;
        }
        // With a date the timer explains the lock, so the requirement is named only without one.
        if (!m_IsUnlocked && CountdownEndTime == default && !IsPrestigeItem
            && MapItemUnlockRequirementExplain.FindFirstRequirement(item, includeGroupUnlockRequirements: true) is { } missing)
        {
            m_InsteadOf.SceneObject.IsActive = true;
            m_InsteadOf.Text = missing;
            return;
        }
        // The design that the place has now, which may be this one.
        var present = item.mapItemGroup is { } group
            ? MapManager.GetMapItemFromId(group.id, MapManager.GetCurrentStateIdForGroup(group.id))
            : null;
        var texts = StringManager.Instance;
        // The first match wins. A locked design or one with a countdown gets no text, since the
        // timer says enough. An owned one says whether it is in use. Otherwise the design it would
        // replace is named, unless that is the default one or this is a bonus design; then its use
        // is described, if it has one.
        m_InsteadOf.Text = !m_IsUnlocked || CountdownEndTime != default ? ""
            : present is not null && m_IsOwned
                ? texts.GetString(IsInUse(item) ? "MapCatalogModal:InUse" : "MapGroupSelectTooltip:Owned")
            : present is not null && !IsPrestigeItem && present.name != MapItem.DefaultName
                ? texts.GetString("MapCatalogModal:InsteadOf", [texts.GetString(present.GetNameLocId())])
            : DescribeUse(item);
        // An empty line is hidden, so that ShowTimer can give its height to the name.
        m_InsteadOf.SceneObject.IsActive = m_InsteadOf.Text.Length > 0;
    }

    /// <summary>Returns what the design is for besides its looks, and what that costs; empty for most.</summary>
    private static string DescribeUse(MapItem item)
    {
        // Only designs with a text under this id have a use to describe. For a generator, the
        // quantities of all its costs are added up, so 3 and 2 read as 5, and a duration of 120
        // minutes is passed as 2.
        var (texts, id) = (StringManager.Instance, $"mapitem:{item.mapItemGroup?.name}:use");
        return !texts.HasString(id) ? ""
            : item.nipPPGeneratorConfig is { } generator
                ? texts.GetString(
                    id, generator.activationCost.Sum(static cost => cost.quantity), generator.regenerationCap,
                    generator.activationDurationInMinutes / 60)
            : texts.GetString(id);
    }

    private void UpdateTimerIcon()
    {
        if (m_TimerIconRenderer == null)
            return;
        if (m_IsUnlocked)
        {
            m_TimerIconRenderer.MaterialOverride = null;
        }
        else if (m_TimerIconRenderer.MaterialOverride == null)
        {
            // Made once per locked phase and kept until the unlock. The shader is changed on a
            // copy, so the icon's own material keeps its look and is used again when the override
            // is removed.
            var own = m_TimerIconRenderer.CanvasMesh;
            var grey = own == null || own.Material == null ? new Material() : own.Material.Copy();
            grey.Shader = m_LockedMaterial.Shader;
            m_TimerIconRenderer.MaterialOverride = grey;
        }
    }

    private void ShowTimer(DateTime now)
    {
        UpdateTimer(now, m_TimerLabel_Normal, m_TimerLabel_Locked);
        var isAlone = !m_TimerContainer.IsActive && !m_InsteadOf.SceneObject.IsActive;
        // The offset is added to the present one, so it may be applied only on a change; each
        // frame would move the label further.
        if (isAlone != m_IsNameAlone)
        {
            m_IsNameAlone = isAlone;
            // Moves the lower edge of the name. With a room of 20, it goes up by 20 when a line or
            // timer appears, and down by 20 when the name is alone again.
            var rise = new Vector2(0, isAlone ? -m_RoomBelowName : m_RoomBelowName);
            m_ItemNameLabel_Normal.Transform.OffsetMin += rise;
            m_ItemNameLabel_Locked.Transform.OffsetMin += rise;
        }
        SceneNodeView.SetActive(m_TimerLabel_Normal, m_IsUnlocked);
        SceneNodeView.SetActive(m_TimerLabel_Locked, !m_IsUnlocked);
    }

    /// <summary>Shows the price. Designs that increase a restaurant's earnings have none, since they are won.</summary>
    private void ShowCosts(MapItem item)
    {
        // A bonus design shows its percentage in place of a price. It returns before the price
        // displays are touched, so a new slot keeps m_NumCostDisplays at 0 and LayOutCosts has
        // nothing to do.
        if (IsPrestigeItem)
        {
            var percent = StaticConfigController.Instance.GetMapItemPrestigeBonusPercent(item.id);
            if (m_BonusAmountLabel != null)
                m_BonusAmountLabel.Text = "+" + StringUtils.FormatPercent(percent);
            if (m_BonusText != null && FindEvent(item) is { } source)
                m_BonusText.Text = LeaderboardPrizes.DescribeBonus(source.id);
            return;
        }
        // Locked and owned designs get an empty list, which hides all the price displays below.
        var cost = m_IsUnlocked && !m_IsOwned && item.mapItemGroup is { } group
            ? MapManager.GetCurrentCostOfMapItem(group.id, item.id)
            : [];
        // Further currencies are logged and left out; the first two are still shown.
        if (cost.Count > 2)
        {
            DebugUtils.LogError(
                $"MapCatalogItemSlot: can't display all the cost components for map item with id '{item.id}' in group "
                + $"'{item.mapItemGroup!.id}'! Only two cost components can be displayed, but the data for the item has "
                + $"{cost.Count} instead...");
        }
        m_NumCostDisplays = Math.Min(cost.Count, 2);
        // An owned design that is not in use keeps the button without a price, because the player
        // can still go and switch to it.
        SceneNodeView.SetActive(m_CostButton, m_NumCostDisplays > 0 || m_IsOwned && !IsInUse(item));
        // Passing null hides a display, so either the single one or the pair is visible, never
        // both.
        m_SingleCostDisplay?.Show(m_NumCostDisplays == 1 ? cost[0] : null);
        m_DualCostDisplay1?.Show(m_NumCostDisplays == 2 ? cost[0] : null);
        m_DualCostDisplay2?.Show(m_NumCostDisplays == 2 ? cost[1] : null);
        LayOutCosts();
    }

    /// <summary>Centres a single price. Two prices have a third of the free space between them.</summary>
    private void LayOutCosts()
    {
        if (m_NumCostDisplays == 1)
        {
            m_SingleCostDisplay?.CentreAt(0);
        }
        else if (m_NumCostDisplays == 2 && m_DualCostDisplay1 is { } first && m_DualCostDisplay2 is { } second)
        {
            // With a room of 300 and widths of 120 and 60, spare is 120 and border 30. The centres
            // are then -50 and 80, so the prices span -110 to 10 and 50 to 110, with 40 free at
            // the left, between them and at the right. If they do not fit, spare is 0 and they
            // touch, still centred as a pair.
            var (width1, width2) = (first.Bounds.Width, second.Bounds.Width);
            var room = m_CostDisplaysContainer == null ? 0 : m_CostDisplaysContainer.Size.X;
            var spare = Math.Max(room - width1 - width2, 0);
            var border = (width1 - width2) / 2;
            first.CentreAt(border - width1 / 2 - spare / 6);
            second.CentreAt(border + width2 / 2 + spare / 6);
        }
    }

    /// <summary>Price in one currency.</summary>
    public sealed class CurrencyDisplay
    {
        public CanvasTransform? displayRoot;
        public Label? amountLabel;
        public AsyncImageLAF? currencyIcon;

        /// <summary>Bounds of the visible parts, relative to the centre of the price area.</summary>
        public Rect Bounds
        {
            get
            {
                var icon = currencyIcon == null ? null : currencyIcon.NewImageSlot;
                // A missing part gives an empty rectangle, which CentreAt takes as nothing to
                // move.
                if (displayRoot == null || icon == null || amountLabel == null)
                    return default;
                var picture = RectUtils.Translate(icon.Transform.Rect, icon.Transform.AnchoredPosition);
                // Measures the text itself and not its label, so that empty space in the label
                // does not shift the centre.
                var words = RectUtils.Translate(amountLabel.Block.Bounds, amountLabel.Transform.AnchoredPosition);
                return RectUtils.Translate(RectUtils.Encapsulate(picture, words), displayRoot.AnchoredPosition);
            }
        }

        /// <param name="line">Null hides the price.</param>
        public void Show(ItemQuantity? line)
        {
            if (displayRoot != null)
                displayRoot.SceneObject.IsActive = line is not null;
            if (line is null)
                return;
            // A quantity of 0 hides number and icon, but the display itself stays active.
            SceneNodeView.SetActive(amountLabel, line.quantity > 0);
            SceneNodeView.SetActive(currencyIcon, line.quantity > 0);
            if (amountLabel != null)
                amountLabel.Text = StringUtils.FormatNumber(line.quantity);
            if (currencyIcon != null)
                currencyIcon.SetSpriteAsync(line.GetIcon());
        }

        public void CentreAt(float x)
        {
            // Moves by the distance between the present centre and the wanted one, so repeated
            // calls change nothing more. Bounds from 10 to 50 have their centre at 30, and for x =
            // 0 they move by -30.
            if (displayRoot != null && Bounds is { Width: > 0 } bounds)
                displayRoot.AnchoredPosition += new Vector2(x - bounds.X - bounds.Width / 2, 0);
        }
    }
}
