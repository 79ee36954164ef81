/*
 * Fills the panel beside the tabs, which shows either what a locked look requires or the joint
 * price of the missing looks. UpdateRightPanel hides everything and then picks one of the two;
 * ShowBuyContainer also records in m_MapItemsToBuy which looks are on offer. A purchase runs from
 * PurchaseMapItem through the currency check to FinishPurchase, which asks for confirmation and
 * then sets the group's state on the map. CreatePurchaseConfirmation must have run before that, or
 * PurchaseMapItem does nothing.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Requirements of the selected looks: keepsakes or a price.</remarks>
public sealed partial class TownHallModal
{
    /// <summary>Fills the part of the screen beside the tabs.</summary>
    [Authored] internal SceneObject m_RightPanel;

    [Authored] internal SceneObject m_MementoContainer;

    /// <summary>Says how to get what is still locked.</summary>
    [Authored] internal Label m_RequirementLabel;
    [Authored] internal SceneObject m_BuyContainer;

    /// <summary>One per selected look.</summary>
    [Authored] internal Label[] m_ItemNames = [];

    /// <summary>Indexed by number of currencies in the price.</summary>
    [Authored] internal SceneObject[] m_PriceContainers = [];

    /// <summary>Says how many stars the story needs next, below a price in stars.</summary>
    [Authored] internal Label m_ForStory;

    /// <summary>Grows with the number of names.</summary>
    [Authored] internal Image m_RightPanelBackground;

    [Authored] internal float m_ItemNameLabelHeight = 30;
    [Authored] internal SceneObject m_PurchaseConfirmPrefab;

    /// <summary>
    /// ShowBuyContainer empties this first and refills it last, so it stays empty when no price
    /// could be shown.
    /// </summary>
    private readonly List<MapItem> m_MapItemsToBuy = [];
    private PurchaseConfirmModal? m_PurchaseConfirmModal;

    /// <summary>Size with one name.</summary>
    private Vector2 m_RightPanelBackgroundStartingSize;

    /// <summary>
    /// A new array each time, so refilling the list does not change what a caller already holds.
    /// </summary>
    public MapItem[] MapItemsToBuy => [.. m_MapItemsToBuy];

    /// <summary>
    /// Searches inactive objects too, because the container may be hidden when the button is
    /// enabled or disabled.
    /// </summary>
    private Button? BuyButton => m_BuyContainer.FindBelow<Button>(withInactive: true);

    /// <summary>
    /// Shows the first look that requires keepsakes. If none does, offers all looks that are not owned.
    /// </summary>
    public void UpdateRightPanel(TownHallCustomizeTab.MapItemAndGroup[]? items)
    {
        MeasureBackground();
        HideRightPanel();
        // A null selection counts as empty, and owned looks drop out, so the panel stays hidden
        // when nothing is missing.
        var missing = (items ?? [])
            .Where(static pair => !PlayerDataController.Instance.MapItemIsOwned(pair.Group.id, pair.Item.id))
            .Select(static pair => pair.Item)
            .ToList();
        if (missing.Find(static item => !item.AreMementoUnlockRequirementsMet()) is { } locked)
            ShowMementoContainer(locked);
        else if (missing.Count > 0)
            ShowBuyContainer(missing);
    }

    public void HideRightPanel()
    {
        SceneNodeView.SetActive(m_MementoContainer, false);
        SceneNodeView.SetActive(m_BuyContainer, false);
        SceneNodeView.SetActive(m_RightPanel, false);
    }

    /// <summary>
    /// Does not hide the buy container itself; UpdateRightPanel calls HideRightPanel beforehand.
    /// </summary>
    public void ShowMementoContainer(MapItem item)
    {
        SceneNodeView.SetActive(m_RightPanel, true);
        SceneNodeView.SetActive(m_MementoContainer, true);
        // Inactive displays must be included, because an earlier look with fewer requirements may
        // have left some of them hidden.
        FillMementoDisplaysForMapItem(item, [.. m_MementoContainer.FindAllBelow<MementoDisplay>(withInactive: true)]);
        m_RequirementLabel.Text = string.Join('\n', item.mementoUnlockRequirements.Select(MementoDetails.DescriptionOf));
        ShowNames([item]);
    }

    public void ShowBuyContainer(List<MapItem> items)
    {
        m_MapItemsToBuy.Clear();
        SceneNodeView.SetActive(m_RightPanel, true);
        SceneNodeView.SetActive(m_BuyContainer, true);
        SceneNodeView.SetActive(m_MementoContainer, false);
        SceneNodeView.SetActive(m_PriceContainers, false);
        EnableBuyButton(true);
        SceneNodeView.SetActive(BuyButton, true);

        var (taken, price) = AddPrices(items);
        m_ForStory.Text = price.Exists(static line => line.HasNeighborhoodStarCurrency()) ? StoryStars.DescribeNextPrice() : "";
        var look = m_BuyContainer.FindBelow<ButtonLook>(withInactive: true);
        // A price that the player cannot afford only mutes the look of the button, which stays
        // interactable; PurchaseMapItem handles the shortage.
        if (look != null)
            look.IsMuted = !PlayerDataUtils.CanAffordCost([.. price]);
        // The number of currencies selects the layout: two currencies use index 2, and looks that
        // are all free use index 0. A count without a container gives null.
        var container = m_PriceContainers.ElementAtOrDefault(price.Count);
        if (taken.Count == 0 || container == null)
            return;
        SceneNodeView.SetActive(container, true);
        var displays = container.FindAllBelow<PriceDisplay>(withInactive: true);
        if (displays.Count < price.Count)
        {
            Log.Debug($"Didn't find enough PriceDisplay objects to display {price.Count} map item prices");
            return;
        }
        foreach (var (display, line) in displays.Zip(price))
        {
            display.SetItemQuantity(line);
            SceneNodeView.SetActive(display, true);
        }
        ShowNames(taken);
        m_MapItemsToBuy.AddRange(taken.Take(m_ItemNames.Length));
    }

    public void OnBuyButtonPressed()
    {
        if (m_SelectedTab == null)
            return;
        m_SelectedTab.OnBuyButtonPressed();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
    }

    /// <summary>Pays the full price, whatever look is equipped.</summary>
    /// <param name="callback">Not called when the player cancels.</param>
    public void PurchaseMapItem(MapItem mapItem, Action<bool>? callback)
    {
        // Ends without calling the callback if the modal was not created or the look belongs to no
        // group.
        if (m_PurchaseConfirmModal == null
            || StaticConfigController.Instance.GetMapItemGroupForMapItemId(mapItem.id) is not { } group)
            return;
        // Read once, so the shortage check and the confirmation work with the same amounts.
        ItemQuantity[] cost = [.. MapManager.GetCurrentCostOfMapItem(group.id, mapItem.id)];
        var icon = mapItem.GetIcon() is { } picture ? IconUtils.LoadSprite(picture) : null;
        var shortage = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            cost, $"mapgroup{group.id}_mapstate{mapItem.id}", icon, (canPay, _) =>
            {
                // This runs later, after the shortage flow, when the screen may already be
                // destroyed.
                if (canPay && this != null)
                    FinishPurchase(group, mapItem, cost, callback);
            }, itemQuantity: 0);
        // No shortage flow was opened, so the purchase goes on at once.
        if (shortage == StoreUIUtils.OpenICFlowResult.None)
            FinishPurchase(group, mapItem, cost, callback);
    }

    private void FinishPurchase(MapItemGroup group, MapItem item, ItemQuantity[] cost, Action<bool>? callback)
    {
        // Blocks a second press while this purchase is open. The button comes back through the
        // last callback below, or when SetGroupState reports its result, whether or not it
        // succeeded.
        EnableBuyButton(false);
        m_PurchaseConfirmModal!.PurchaseOrPrompt(
            new ItemQuantity(AwardableItemType.MapItem, item.id, 1), cost, Buy, null, (_, _) => EnableBuyButton(true),
            hideRewardDisplay: false);

        void Buy()
        {
            // A free look has an empty cost and plays no purchase sound.
            if (cost.Length > 0)
                AudioManager.Instance.PlaySound(Sounds + "map_object_purchase_success");
            MapManager.Instance.SetGroupState(
                group.id, item.id, GroupTransition.TransitionSpeed.Instant, success =>
                {
                    // If the screen is gone by now, the caller's callback is skipped as well.
                    if (this == null)
                        return;
                    EnableBuyButton(true);
                    if (success)
                    {
                        Celebrate(group, item);
                        // It may have completed a set, which another page lists.
                        foreach (var tab in m_Tabs)
                            tab.UpdateBadgeLabel();
                    }
                    InvokeUtils.ProtectedInvoke(callback, success);
                });
        }
    }

    /// <summary>The look has been visible since it was selected, so nothing else shows that it is there to stay.</summary>
    private static void Celebrate(MapItemGroup group, MapItem item)
    {
        // A group without selectors on the map gets no effect.
        foreach (var selector in MapSceneManager.Instance.GetGroupSelectors(group.name) ?? [])
            GroupSelector.PlayFXForState(selector.SceneObject, item.name);
    }

    /// <summary>Adds up looks while their currencies fit into the panel.</summary>
    private (List<MapItem> Taken, List<ItemQuantity> Price) AddPrices(List<MapItem> items)
    {
        // With three price containers, at most two currencies fit. For looks priced in A, B, A and
        // C, the first three are taken and C ends the loop, so looks after it are left out even if
        // they cost A.
        var (taken, price) = (new List<MapItem>(), new List<ItemQuantity>());
        foreach (var item in items)
        {
            // A look with no cost, or with a first line of zero, is taken without changing the
            // price.
            if (item.cost is [{ quantity: > 0 } line, ..])
            {
                // Type and refId together identify a currency; a line in a known currency adds to
                // the existing one and needs no more room.
                var isNew = !price.Exists(other => (other.type, other.refId) == (line.type, line.refId));
                if (isNew && price.Count >= m_PriceContainers.Length - 1)
                    break;
                ItemQuantity.AppendToListWithDeduplication(price, line);
            }
            taken.Add(item);
        }
        return (taken, price);
    }

    private void ShowNames(List<MapItem> items)
    {
        foreach (var (i, label) in m_ItemNames.Index())
        {
            SceneNodeView.SetActive(label, i < items.Count);
            if (i < items.Count)
                label.Localize(items[i].GetNameLocId());
        }
        // Only names that have a label add height: three names at 30 each make the background 60
        // taller than its starting size. With no names the size is left alone.
        var count = Math.Min(items.Count, m_ItemNames.Length);
        if (count > 0)
            m_RightPanelBackground.Transform.SetSize(
                Axis.Vertical, m_RightPanelBackgroundStartingSize.Y + m_ItemNameLabelHeight * (count - 1));
    }

    private void CreatePurchaseConfirmation()
    {
        MeasureBackground();
        m_PurchaseConfirmModal =
            m_PurchaseConfirmPrefab.CopyUnder(SceneObject).FindBelow<PurchaseConfirmModal>(withInactive: true);
        SceneNodeView.SetActive(m_PurchaseConfirmModal, false);
    }

    /// <summary>
    /// Zero stands for not measured yet. The size must be taken before ShowNames first stretches
    /// the background, or the stretched height would become the base for later ones.
    /// </summary>
    private void MeasureBackground()
    {
        if (m_RightPanelBackgroundStartingSize == Vector2.Zero)
            m_RightPanelBackgroundStartingSize = m_RightPanelBackground.Transform.Size;
    }

    private void EnableBuyButton(bool enable)
    {
        var button = BuyButton;
        if (button != null)
            button.IsInteractable = enable;
    }
}
