/*
 * Shows one look of a set and handles taps on it. Populate binds the component to a look, and
 * UpdateItemVisuals derives the visible object groups and the status text from ownership, expiry,
 * the state shown in town and the state equipped for the group. A tap on an owned look changes the
 * equipped state through MapManager, while a tap on a missing one just previews it in town or ends
 * that preview. Both paths report to Finish, which passes the look to the tab and redraws the row.
 * Frame watches the expiry time stored by the last redraw.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Look in a set.</summary>
public sealed class TownHallSetItem : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal SceneObject[] m_EquippedObjects = [];
    [Authored] internal SceneObject[] m_PreviewObjects = [];
    [Authored] internal SceneObject[] m_OwnedObjects = [];
    [Authored] internal SceneObject[] m_UnlockedObjects = [];
    [Authored] internal SceneObject[] m_LockedObjects = [];
    [Authored] internal MementoDisplay[] m_MementoDisplays = [];
    [Authored] internal Label m_NameLabel;
    [Authored] internal Label m_StatusLabel;
    [Authored] internal Image m_Icon;
    [Authored] internal SceneObject m_ExpiredContainer;

    private TownHallSetsTab? m_TownHallSetsTab;
    private Button? m_Button;
    /// <summary>
    /// UpdateItemVisuals stores the time, and Frame puts back -1 once it has handled the expiry.
    /// </summary>
    private long m_ItemExpiryTimeMS = -1;

    public MapItem? MapItem { get; private set; }

    public MapItemGroup? MapItemGroup { get; private set; }

    private bool IsOwned => PlayerDataController.Instance.MapItemIsOwned(MapItem);

    /// <summary>True while the hall in town displays the look, whether or not the player owns it.</summary>
    private bool IsShown => MapSceneManager.Instance.GetGroupState(MapItemGroup!.name) == MapItem!.name;

    /// <summary>Null while the part has its original look.</summary>
    private MapItem? Equipped =>
        MapManager.GetMapItemFromId(MapItemGroup!.id, MapManager.GetCurrentStateIdForGroup(MapItemGroup.id));

    public void Populate(MapItem item)
    {
        (MapItem, MapItemGroup) = (item, item.mapItemGroup);
        m_Button = SceneObject.FindBelow<Button>(withInactive: true);
        // UpdateItemVisuals can disable the button and show the expired container but does not
        // undo either, so a reused object is reset here.
        if (m_Button != null)
        {
            m_Button.SceneObject.Name = $"MapSetItemButton{item.id}";
            m_Button.IsInteractable = true;
        }
        SceneNodeView.SetActive(m_ExpiredContainer, false);
        // TakeItem parents a pooled object before the row calls Populate, so the tab can be found
        // above it.
        m_TownHallSetsTab = SceneObject.FindAbove<TownHallSetsTab>();
        // A recycled row must not deselect the item.
        if (m_TownHallSetsTab != null && MapItemGroup is not null && Equipped == item
            && !m_TownHallSetsTab.IsItemSelected(item))
            m_TownHallSetsTab.SelectItem(this, false);
        m_NameLabel.Localize(item.GetNameLocId());
        IconUtils.ShowWhenLoaded(m_Icon, item.GetIcon());
        UpdateItemVisuals();
    }

    public void UpdateItemVisuals()
    {
        // Enabled can run before Populate has bound a look, and then there is nothing to draw.
        if (MapItem is not { } item || MapItemGroup is null)
            return;
        // The branches below just switch groups on, so all are hidden first. Two can end up
        // visible together: an owned look that is equipped shows both its owned and its equipped
        // objects.
        foreach (var objects in new[]
            { m_EquippedObjects, m_PreviewObjects, m_OwnedObjects, m_UnlockedObjects, m_LockedObjects })
            SetObjectGroupVisibility(objects, false);
        m_ItemExpiryTimeMS = TownHallModal.GetEarliestExpirationTimeMS(item);
        var isExpired = TownHallModal.HasPassed(m_ItemExpiryTimeMS);
        if (IsOwned)
        {
            SetObjectGroupVisibility(m_OwnedObjects, true);
            foreach (var display in m_MementoDisplays)
                SceneNodeView.SetActive(display, false);
            Write("TownHall:Sets:Owned");
        }
        else
        {
            // An expired look counts as locked even when its requirements are met, so it shows
            // mementos and not a price.
            var isLocked = isExpired || !item.AreMementoUnlockRequirementsMet();
            SetObjectGroupVisibility(isLocked ? m_LockedObjects : m_UnlockedObjects, true);
            if (isLocked)
                TownHallModal.FillMementoDisplaysForMapItem(item, m_MementoDisplays);
            else
                TownHallModal.ShowPriceInsteadOfMementos(item, m_StatusLabel, m_MementoDisplays);
        }
        // A missing look that is shown is a preview. The other branch also covers an equipped look
        // while the town previews a different one, and its text replaces the owned text written
        // above.
        if (IsShown && !IsOwned)
        {
            SetObjectGroupVisibility(m_PreviewObjects, true);
        }
        else if (IsShown || Equipped == item)
        {
            SetObjectGroupVisibility(m_EquippedObjects, true);
            Write("TownHall:Sets:Equipped");
        }
        if (isExpired)
            SetExpired();
    }

    public void OnSetItemTapped()
    {
        if (MapItem is not { } item || MapItemGroup is not { } group)
            return;
        // For an owned look the tap is decided by what the town shows: if it shows this look, the
        // group returns to its default, otherwise the look is equipped.
        if (IsOwned)
        {
            if (IsShown)
                MapManager.Instance.SetGroupToDefault(
                    group.id, GroupTransition.TransitionSpeed.Instant, _ => Finish("tap_generic_deselect"));
            else
                MapManager.Instance.SetGroupState(
                    group.id, item.id, GroupTransition.TransitionSpeed.Instant, _ => Finish("tap_generic_select"));
            return;
        }
        if (IsShown)
            ShowEquipped(() => Finish("tap_generic_deselect"));
        else
            MapSceneManager.Instance.SetGroupState(
                group.name, item.name, GroupTransition.TransitionSpeed.Instant, () => Finish("tap_generic_select"));
        MementoDisplay.CloseDetails();
        AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_tap_hold_cancel");

        void Finish(string sound)
        {
            // Its row may have been scrolled away, and show another set by now.
            if (this == null || MapItem != item)
                return;
            AudioManager.Instance.PlaySound(Sounds + sound);
            UpdateAfterSelection();
        }
    }

    /// <summary>Ends the preview.</summary>
    public void DeselectIfNotOwned()
    {
        if (MapItem is null || MapItemGroup is null || IsOwned || !IsShown)
            return;
        // The row is redrawn without UpdateAfterSelection, because SelectItem toggles and could
        // select the look again after DropOthers or Frame has cleared it.
        ShowEquipped(() =>
        {
            if (this != null)
                RefreshRow();
        });
    }

    public void UpdateAfterSelection()
    {
        if (m_TownHallSetsTab != null)
            m_TownHallSetsTab.SelectItem(this, false);
        RefreshRow();
    }

    public void SetExpired()
    {
        if (m_Button != null)
            m_Button.IsInteractable = false;
        SceneNodeView.SetActive(m_ExpiredContainer, true);
    }

    public static void SetObjectGroupVisibility(SceneObject[] objects, bool visible) =>
        SceneNodeView.SetActive(objects, visible);

    protected override void Created() => SceneNodeView.SetActive(m_ExpiredContainer, false);

    protected override void Enabled() => UpdateItemVisuals();

    protected override void Frame()
    {
        if (!TownHallModal.HasPassed(m_ItemExpiryTimeMS))
            return;
        // Passing true can clear a selection but not make one, so an expired look that was not
        // selected stays that way.
        if (m_TownHallSetsTab != null)
            m_TownHallSetsTab.SelectItem(this, true);
        DeselectIfNotOwned();
        UpdateItemVisuals();
        // Reset last, since UpdateItemVisuals has just stored the expired time again and the next
        // frame would otherwise repeat all of this.
        m_ItemExpiryTimeMS = -1;
    }

    /// <summary>
    /// Callers must have checked MapItemGroup. Either branch ends in onComplete: an equipped look
    /// is shown by name, and without one the group goes to its default by id.
    /// </summary>
    private void ShowEquipped(Action onComplete)
    {
        if (Equipped is { } equipped)
            MapSceneManager.Instance.SetGroupState(
                MapItemGroup!.name, equipped.name, GroupTransition.TransitionSpeed.Instant, onComplete);
        else
            MapManager.Instance.SetGroupToDefault(
                MapItemGroup!.id, GroupTransition.TransitionSpeed.Instant, _ => onComplete());
    }

    private void RefreshRow()
    {
        var row = SceneObject.FindAbove<TownHallSetsSlot>();
        if (row != null)
            row.UpdateSlotVisuals();
        UpdateItemVisuals();
    }

    private void Write(string textId) => m_StatusLabel.Localize(textId);
}
