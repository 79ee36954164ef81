/*
 * Handles what happens to the upgrade cards after they are laid out: purchases, selection, rebuild
 * requests, covering modals and scrolling. Purchases and closing modals refresh the cards at once
 * and restart a delayed callback, which later asks sold-out cards for new contents. Rebuild
 * requests go through Renew, which can open a slot and lets PopulateRecommendedCells fill it
 * again. Scrolling drives the category toasters, the hint that more rows follow and the hiding of
 * bubbles. The slots and cards are shared with the code that picks the recommendations.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Reacts to purchases, selection and scrolling.</remarks>
public sealed partial class VenueStoreUpgradesView
{
    private const float SecondsToSelected = 0.35f;

    /// <summary>Time to see what has become of a bought card, and to buy the next one.</summary>
    private const float SecondsToSeeResult = 1.2f;

    /// <summary>Number of shifts in which an upgrade has to earn its price to be praised for its coins.</summary>
    private const int MostShiftsToPayOff = 5;

    /// <summary>
    /// CheckToasters indexes this directly, so a category in the cell position dictionaries needs
    /// an entry here or the lookup throws.
    /// </summary>
    private static readonly Dictionary<AVenueStoreUpgradeCell.UpgradeType, string> s_Toasters = new()
    {
        [AVenueStoreUpgradeCell.UpgradeType.kCoin] = "VenueStore:Toaster:SuppliesMessage",
        [AVenueStoreUpgradeCell.UpgradeType.kSpeed] = "VenueStore:Toaster:StationsMessage",
        [AVenueStoreUpgradeCell.UpgradeType.kLoyalty] = "VenueStore:Toaster:CharacterVenueHeartsMessage",
    };

    [Authored] internal MessageBubble m_QuickTipBubble;

    /// <summary>
    /// Set only when a tip was really shown, so an attempt that found none can be repeated at the
    /// next Renew.
    /// </summary>
    private bool m_QuickTipShown;

    /// <summary>Whether a card covers the shelves.</summary>
    private bool m_IsModalShown;

    private DelayedCallback? m_Replacement;

    private void OnUpgradeSelected(GameEvent e)
    {
        var selected = ((VenueStoreUpgradeSelectedEvent)e).selectedCell;
        foreach (var cell in RegularCells)
            cell.OnUpgradeSelected(selected);
        if (selected != null && !ScrollRectUtils.IsWhollyVisible(pooledScrollRect, selected.Transform))
            ScrollTo(ScrollRectUtils.GetCenteredAnchor(pooledScrollRect, selected.Transform, 0.5f, clamp: true));
        HideBubbles();
        HideQuickTip();
    }

    private void OnPurchaseSuccess(GameEvent e)
    {
        HideQuickTip();
        var source = ((VenueStorePurchaseSuccessEvent)e).sourceCell;
        foreach (var cell in RegularCells)
            cell.RefreshCellContents(allowGetNewItem: false);
        // The filter is lazy, so the array fixes which cards are refreshed before a refresh can
        // switch one on or off.
        foreach (var cell in ShownRecommendedCells.ToArray())
            cell.RefreshCellContents(allowGetNewItem: false);
        if (source != null)
            source.PlayCelebrateBurstAnimation();
        // The host does not praise a card that has just been bought.
        if (!Enumerable.Range(0, NumSlots).Any(slot => FindUpgrade(slot) is not null))
            CommentOnPackages();
        ReplaceSoldOutLater();
    }

    private void OnCellsOutdated(GameEvent e) => RefreshCells();

    private void RefreshCells()
    {
        foreach (var cell in ShownRecommendedCells.Concat<AVenueStoreUpgradeCell>(RegularCells).ToArray())
            cell.RefreshCellContents(allowGetNewItem: false);
    }

    private void OnRefreshRecommendedCell(GameEvent e)
    {
        if (TutorialState.GetStateVariableValue<bool>(TutorialState.DisableVenueStoreRecommendedCellRefresh))
            return;
        var source = ((VenueStoreRefreshRecommendedCellEvent)e).sourceCell;
        var slot = m_RecommendedCells.FindIndex(cell => cell == source);
        // The outgoing item is still in its slot here, so FindUpgrade cannot return it again; Show
        // then overwrites it. Without a successor the card stays as it is.
        if (slot < 0 || FindUpgrade(slot) is not { } item)
            return;
        Show(slot, item);
        m_RecommendedCells[slot].PlayChangeAnimation();
        m_RecommendedCells[slot].PauseForReplacement();
    }

    /// <summary>Waits until the player stops buying, so that no click meets another card than was meant.</summary>
    private void ReplaceSoldOutLater()
    {
        // Each call restarts the wait: purchases at 0 s and 1 s lead to one replacement at 2.2 s.
        DelayedCallbackExecutor.Instance.Cancel(m_Replacement);
        m_Replacement = DelayedCallbackExecutor.Instance.Add(ReplaceSoldOut, SecondsToSeeResult);
    }

    private void ReplaceSoldOut()
    {
        // The wait can outlast the view. Under a modal nothing is replaced, since OnModalShown
        // starts a new wait when it closes.
        if (this == null || m_IsModalShown)
            return;
        // Packages stay, but may be worth another comment.
        var others = ShownRecommendedCells.Where(static cell => !cell.IsUpgradeForSale).ToArray();
        foreach (var cell in others)
            cell.RefreshCellContents(allowGetNewItem: true);
        if (others.Length > 0)
            CommentOnPackages();
    }

    private void OnRebuild(GameEvent e)
    {
        // Numbers count from 1, so 2 renews slot 1, while -1 renews the whole shelf. Zero and
        // numbers beyond the cards made so far are logged.
        var number = ((RebuildVenueStoreEvent)e).cellToRefresh;
        if (number == -1)
        {
            // Emptying comes first because PopulateRecommendedCells reorders the shelf only when
            // it finds all slots empty.
            EmptySlots();
            Renew(-1);
        }
        else if (number >= 1 && number <= m_RecommendedCells.Count)
        {
            Renew(number - 1);
            m_RecommendedCells[number - 1].PlayChangeAnimation();
        }
        else
        {
            DebugUtils.LogError($"rebuildVenueStoreEvent.cellToRefresh not found at index {number}");
        }
    }

    private void OnModalShown(GameEvent e)
    {
        HideQuickTip();
        m_IsModalShown = ((StoreModalShownEvent)e).shown;
        if (m_IsModalShown)
            return;
        RefreshCells();
        ReplaceSoldOutLater();
    }

    /// <param name="slot">Slot that gets a better recommendation, if any; negative for none.</param>
    private void Renew(int slot)
    {
        // Filling skips occupied slots, so the slot must be open to get another item. The old item
        // is no longer excluded either and may return if it is still eligible.
        if (slot >= 0)
            m_RecommendedUpgrades[slot] = null;
        PopulateRecommendedCells();
        m_RecommendedCells.ForEach(static cell => cell.Pause());
        TryShowQuickTip();
    }

    private void OnUpgradeResult(bool isDone, int id, string message)
    {
        if (!isDone)
            AudioManager.Instance.PlaySound(NegativeSound);
    }

    private void OnLoyaltyResult(bool isDone, int id, string message)
    {
        if (isDone)
            return;
        SceneUtils.DisplayGenericLocalizedMessagePopup("LOC_ID_UPGRADE_FAILED_TITLE", "VenueStore:ErrorModal:Message");
        AudioManager.Instance.PlaySound(NegativeSound);
    }

    private void OnScrolled(Vector2 position)
    {
        CheckToasters();
        ShowWhetherMoreFollows();
        HideBubbles();
        if (position.Y < 0.999f)
            HideQuickTip();
    }

    /// <summary>Scrolls by the visible rows, except for one.</summary>
    public void OnMoreBelowPressed()
    {
        var content = pooledScrollRect.Content!;
        // With a view 600 high and rows 100 high this moves by 500, so the last visible row stays
        // in sight as the first.
        var way = ScrollRectUtils.GetViewRect(pooledScrollRect).Size.Y - kCellHeight;
        ScrollTo(ScrollRectUtils.ClampContentAnchor(pooledScrollRect, content.AnchoredPosition + new Vector2(0, way)));
    }

    /// <summary>Scrolls to the last position up to the given one in which the upper edge cuts off no row.</summary>
    private void ScrollTo(Vector2 place)
    {
        // Hides the lower edge of the row above.
        const float edge = 1 / 12f;
        var content = pooledScrollRect.Content!;
        // With rows 120 high, a target of 300 hides floor(2.5) = 2 rows and ends at (2 + 1/12) *
        // 120 = 250. A target of less than one row goes to the very top.
        var hiddenRows = MathF.Floor(place.Y / kCellHeight);
        var end = place with { Y = hiddenRows > 0 ? (hiddenRows + edge) * kCellHeight : 0 };
        Tween.Value(() => content.AnchoredPosition, pooledScrollRect.MoveContentTo, end, SecondsToSelected)
            .BoundTo(pooledScrollRect);
    }

    private void ShowWhetherMoreFollows()
    {
        // MinBy throws on an empty sequence of structs, so nothing is decided until the positions
        // are known.
        if (m_ChapterUpgradesLastCellPosition.Count == 0)
            return;
        var view = (CanvasTransform)pooledScrollRect.SceneObject.Transform;
        // Y falls down the list, so the smallest Y belongs to the lowest cell. The hint shows
        // while that cell lies below the view's lower edge.
        var last = m_ChapterUpgradesLastCellPosition.Values.MinBy(static place => place.Y);
        SceneNodeView.SetActive(m_MoreBelow, view.FromWorld(scrollerContent.ToWorld(last)).Y < view.Rect.Y);
    }

    /// <summary>Shows the name of a category while its beginning or end scrolls past.</summary>
    private void CheckToasters()
    {
        // Forgetting the last category at the top lets it be announced again on the next way down.
        if (m_RecommendedCells is [var recommended, ..] && IsPassing(recommended.Transform.Position))
        {
            toasterMessage.Hide();
            m_LastToasterShown = AVenueStoreUpgradeCell.UpgradeType.kNotSpecified;
        }
        var category = FindPassing(m_ChapterUpgradesFirstCellPosition)
            ?? FindPassing(m_ChapterUpgradesLastCellPosition);
        if (category is not { } passing)
            return;
        m_LastToasterShown = passing;
        toasterMessage.ShowMessage(Texts.GetString(s_Toasters[passing]));
    }

    private AVenueStoreUpgradeCell.UpgradeType? FindPassing(
        Dictionary<AVenueStoreUpgradeCell.UpgradeType, Vector3> places)
    {
        foreach (var (category, place) in places)
        {
            // The category shown last is skipped, or each scroll event would show the same toaster
            // again while the cell is passing.
            if (category != m_LastToasterShown && IsPassing(scrollerContent.ToWorld(place)))
                return category;
        }
        return null;
    }

    private bool IsPassing(Vector3 place) =>
        displayToasterRect.Rect.Contains(displayToasterRect.FromWorld(place).AsVector2());

    private void HideBubbles()
    {
        if (m_MessageBubblePool != null)
            m_MessageBubblePool.HideActiveBubbles();
    }

    private void HideQuickTip() => m_QuickTipBubble.HideBubble();

    /// <summary>
    /// Shows once what a recommendation would have brought in the last shift, if the next level has the same goal.
    /// </summary>
    private void TryShowQuickTip()
    {
        if (m_QuickTipShown || VenueStoreManager.HasTutorial
            || VenueStoreRecommendationsStateTracker.Instance.LastLevelPlayedStats is not { } stats)
            return;
        var goal = GoalOf(stats.LevelInfo);
        // Two unknown goals are equal as well, but both tip methods then return null because they
        // test for a named goal.
        if (goal != GoalOf(VenueStoreManager.Instance.TargetLevelInfo))
            return;
        foreach (var cell in ShownRecommendedCells)
        {
            if ((GetCoinTip(cell, stats, goal) ?? GetHeartsTip(cell, stats, goal)) is not { } tip)
                continue;
            m_QuickTipBubble.Transform.Position = cell.messageBubbleAttachPoint.Transform.Position;
            m_QuickTipBubble.DisplayMessage(Texts.GetString("VenueStore:QuickTip:Message", tip));
            m_QuickTipBubble.SceneObject.SiblingIndex = int.MaxValue;
            m_QuickTipShown = true;
            return;
        }
    }

    private static Level.WinConditionType? GoalOf(LevelInfo? level) =>
        StaticConfigController.Instance.GetLevelById(level)?.winConditions.FirstOrDefault()?.type;

    /// <summary>
    /// Multiplies last shift's orders by the rise in payout. With 40 orders and a payout going from
    /// 10 to 12, extra is 80, and 80 * 5 = 400 allows a price up to 400. No tip is given without a
    /// next level, extra coins or earnings in the last shift.
    /// </summary>
    private static string[]? GetCoinTip(
        VenueStoreRecommendedCell cell, VenueStoreRecommendationsStateTracker.LevelStats stats,
        Level.WinConditionType? goal)
    {
        if (goal != Level.WinConditionType.Coins
            || (cell.Supply, cell.CurrentSupplyLevel, cell.NextSupplyLevel) is not ({ } supply, { } now, { } next))
            return null;
        var extra = stats.GetNumSuppliesOrdered(supply.id) * (next.payout - now.payout);
        var price = cell.Cost?.Sum(static cost => cost.quantity) ?? 0;
        return extra == 0 || stats.CoinsEarned == 0 || extra * MostShiftsToPayOff < price
            ? null
            : ["<sprite name=\"coins\">", StringUtils.FormatNumber(stats.CoinsEarned), " ", StringUtils.FormatNumber(extra)];
    }

    /// <summary>
    /// Works like GetCoinTip with guests seen and hearts dropped, but without a test of the price:
    /// 12 guests at 3 hearts instead of 2 give 12 more.
    /// </summary>
    private static string[]? GetHeartsTip(
        VenueStoreRecommendedCell cell, VenueStoreRecommendationsStateTracker.LevelStats stats,
        Level.WinConditionType? goal)
    {
        if (goal != Level.WinConditionType.Hearts
            || (cell.Character, cell.TargetCharacterUpgrade) is not ({ } character, { } target))
            return null;
        // Without a current upgrade the character's own value is the basis.
        var before = cell.CurrentCharacterUpgrade?.heartsDropped ?? character.heartsDropped;
        var extra = stats.GetNumCharactersSeen(character.id) * (target.heartsDropped - before);
        return extra == 0 || stats.HeartsEarned == 0
            ? null
            : [
                "<sprite name=\"hearts\">", StringUtils.FormatNumber(stats.HeartsEarned), " ",
                StringUtils.FormatNumber(extra),
            ];
    }
}
