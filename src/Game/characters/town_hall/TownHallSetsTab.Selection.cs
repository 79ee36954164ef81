/*
 * Tracks the selected and the equipped look for each part of the hall and buys selected looks that
 * are missing. Both arrays are indexed like GroupIds and are empty until StartSetup sizes them.
 * SelectItem toggles an entry, drops selections that cannot be bought together and hands the rest
 * to the right panel. OnBuyButtonPressed takes the screen's list of looks to buy, which
 * PurchaseNextItem works through one by one, each callback starting the next. RevertSelection, run
 * when the tab is disabled, clears the selection and shows the equipped looks again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Selection of one look per part of the hall, possibly from different sets. Missing ones are bought together.
/// </remarks>
public sealed partial class TownHallSetsTab
{
    /// <summary>Selected look per part of the hall.</summary>
    private TownHallCustomizeTab.MapItemAndGroup?[] m_SelectedSetItems = [];

    /// <summary>Last equipped look per part of the hall.</summary>
    private TownHallCustomizeTab.MapItemAndGroup?[] m_EquippedSetItems = [];

    /// <summary>
    /// The list and the index carry the state of a purchase from one callback of PurchaseNextItem
    /// to the next.
    /// </summary>
    private MapItem[] m_MapItemsToBuy = [];
    private int m_MapItemsToBuyIndex;

    /// <summary>Deselects an item that is already selected.</summary>
    public void SelectItem(TownHallSetItem? setItem, bool deselectOnly)
    {
        if (setItem == null || setItem.MapItem is not { } item || setItem.MapItemGroup is not { } group)
            return;
        // This is -1 for a group the screen does not have. No entry changes then, but a missing
        // look still makes DropOthers check all entries.
        var index = GroupIds.ToList().IndexOf(group.id);
        var pair = new TownHallCustomizeTab.MapItemAndGroup(item, group);
        if (index >= 0 && index < m_SelectedSetItems.Length)
        {
            if (pair.IsOwned)
            {
                // The look equipped before is redrawn ahead of the assignment below, which
                // overwrites the reference to it.
                if (pair.IsEquipped)
                    Refresh(m_EquippedSetItems[index], withSlot: false);
                m_EquippedSetItems[index] = pair.IsEquipped ? pair : null;
            }
            var previous = m_SelectedSetItems[index];
            // With A selected, passing A clears the entry and passing B replaces it. Passing B
            // with deselectOnly leaves A in place.
            if (previous?.Item == item)
                m_SelectedSetItems[index] = null;
            else if (!deselectOnly)
                m_SelectedSetItems[index] = pair;
            Refresh(previous, withSlot: true);
        }
        // An owned look needs no purchase, so it cannot conflict with the other selections.
        if (!pair.IsOwned)
            DropOthers(index, pair);
        UpdateRightPanel([.. m_SelectedSetItems.OfType<TownHallCustomizeTab.MapItemAndGroup>()]);
    }

    public bool IsItemSelected(MapItem item) => Array.Exists(m_SelectedSetItems, pair => pair?.Item == item);

    public override void OnBuyButtonPressed()
    {
        if (Screen == null)
            return;
        (m_MapItemsToBuy, m_MapItemsToBuyIndex) = (Screen.MapItemsToBuy, 0);
        var price = new List<ItemQuantity>();
        // The first cost entry of a look counts toward the price, and a look without any adds
        // nothing.
        foreach (var item in m_MapItemsToBuy.Where(static item => item.cost.Length > 0))
            ItemQuantity.AppendToListWithDeduplication(price, item.cost[0]);
        var name = string.Join(',', m_MapItemsToBuy.Select(
            static item => $"mapgroup{item.mapItemGroup!.id}_mapstate{item.id}"));
        // Buying starts at once if the result is None. Otherwise it waits for the callback, which
        // may come after the tab is gone.
        var shortage = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            [.. price], name, FilmHall(), (canPay, _) =>
            {
                if (canPay && this != null)
                    PurchaseNextItem();
            }, itemQuantity: 0);
        if (shortage == StoreUIUtils.OpenICFlowResult.None)
            PurchaseNextItem();
    }

    /// <summary>Restores the equipped looks, except on parts that are being changed.</summary>
    public void RevertSelection()
    {
        for (var i = 0; i < m_SelectedSetItems.Length; i++)
        {
            var groupId = GroupIds[i];
            // A group with a change under way is skipped, so that the look being equipped is not
            // replaced in town by the old one.
            if (Screen == null || Screen.IsMapItemChangeInProgress(groupId)
                || MapManager.GetMapItemGroupFromId(groupId) is not { } group)
                continue;
            // Kept for the callback, which redraws the look after the town has changed, because
            // its visuals depend on the state shown there.
            var previous = m_SelectedSetItems[i];
            m_SelectedSetItems[i] = null;
            var worn = MapManager.GetMapItemFromId(groupId, MapManager.GetCurrentStateIdForGroup(groupId));
            MapSceneManager.Instance.SetGroupState(
                group.name, worn?.name ?? MapItem.DefaultName, GroupTransition.TransitionSpeed.Instant,
                () => Refresh(previous, withSlot: false));
        }
    }

    private void PurchaseNextItem()
    {
        // Reached after the last look, or at once for an empty list. The count is taken again
        // because the purchases may have completed sets.
        if (m_MapItemsToBuyIndex >= m_MapItemsToBuy.Length)
        {
            UpdateRightPanel(null);
            UpdateProgressCounter(TownHallSets.Count(static set => set.AllItemsOwned()), m_DisplayedSets.Count);
            AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_confirm_selection");
            return;
        }
        var item = m_MapItemsToBuy[m_MapItemsToBuyIndex];
        PurchaseMapItem(item, success =>
        {
            if (this == null)
                return;
            // Looked up when the answer arrives, as the row may have been scrolled away. The look
            // is still bought then, but nothing is redrawn here.
            var shown = FindItem(item);
            if (success && shown != null)
            {
                // If the bought look is still selected, this toggles it off. If it is equipped by
                // now, it is also recorded in m_EquippedSetItems.
                SelectItem(shown, false);
                Refresh(shown, withSlot: true);
            }
            // Advances after a failure too, so one failed purchase does not hold up the rest.
            m_MapItemsToBuyIndex++;
            PurchaseNextItem();
        });
    }

    /// <summary>Keeps several missing looks selected only if they can be bought together.</summary>
    private void DropOthers(int index, TownHallCustomizeTab.MapItemAndGroup chosen)
    {
        for (var i = 0; i < m_SelectedSetItems.Length; i++)
        {
            // Owned looks stay. Another missing look stays if both it and the chosen one meet
            // their memento requirements; if either does not, it is dropped.
            if (i == index || m_SelectedSetItems[i] is not { IsOwned: false } other
                || chosen.Item.AreMementoUnlockRequirementsMet() && other.Item.AreMementoUnlockRequirementsMet())
                continue;
            m_SelectedSetItems[i] = null;
            var shown = FindItem(other.Item);
            if (shown == null)
                continue;
            shown.DeselectIfNotOwned();
            Refresh(shown, withSlot: true);
        }
    }

    private void Refresh(TownHallCustomizeTab.MapItemAndGroup? pair, bool withSlot)
    {
        // Callbacks can get here after the tab was destroyed, when its rows can no longer be
        // searched.
        if (this != null)
            Refresh(FindItem(pair?.Item), withSlot);
    }

    private static void Refresh(TownHallSetItem? shown, bool withSlot)
    {
        if (shown == null)
            return;
        shown.UpdateItemVisuals();
        var slot = withSlot ? shown.SceneObject.FindAbove<TownHallSetsSlot>() : null;
        if (slot != null)
            slot.UpdateSlotVisuals();
    }

    private void FindIconRenderer()
    {
        var root = MapSceneManager.FindNamedMapObject("townhall_icon_root", searchInactive: true);
        m_TH_IconRenderer = Screen == null ? null : Screen.SceneObject.FindBelow<OffscreenRenderToTexture>();
        if (root == null || m_TH_IconRenderer == null)
            return;
        m_TH_IconRenderer.renderRoot = root;
        m_TH_IconRenderer.SetMapObjectRenderer(true);
        m_TH_IconRenderer.RepositionOverRenderRoot();
    }

    /// <summary>Renders the hall with the sky, without the objects in front of it.</summary>
    private Sprite? FilmHall()
    {
        var camera = m_TH_IconRenderer == null ? null : m_TH_IconRenderer.Camera;
        if (m_TH_IconRenderer == null || camera == null)
            return null;
        var behind = MapSceneManager.FindNamedMapObject("townhall_icon_bg", searchInactive: true);
        var sky = behind == null ? null : behind.FindBelow<SpriteRenderer>(withInactive: true);
        var above = MapSceneManager.FindNamedMapObject("townhall_lt_container", searchInactive: true);
        // The container's state is remembered because it is hidden for a single draw and then
        // restored. The sky is enabled for that draw and disabled afterwards.
        var wasThere = SceneNodeView.GetActive(above);
        if (sky != null)
            sky.IsEnabled = true;
        SceneNodeView.SetActive(above, false);
        m_TH_IconRenderer.RepositionOverRenderRoot();
        camera.DrawNow();
        var picture = m_TH_IconRenderer.GetTexture2D();
        if (sky != null)
            sky.IsEnabled = false;
        SceneNodeView.SetActive(above, wasThere);
        return picture == null ? null : SpriteUtils.Create(picture);
    }
}
