/*
 * Handles tapping, buying and reverting looks. SelectItem compares the tapped look with the chosen
 * and the equipped one, then calls Select or Deselect. An owned look is set through MapManager,
 * whereas one that isn't owned is only previewed in the scene through MapSceneManager. Rows are
 * redrawn in the callbacks of these calls, so a callback may arrive after the player has tapped
 * something else. RevertSelection ends a preview by putting the current look back into the scene.
 */
namespace Marrowick.Game;

/// <remarks>Selecting a look changes the town hall.</remarks>
public sealed partial class TownHallCustomizeTab
{
    /// <summary>A second tap deselects it.</summary>
    public void SelectItem(MapItemAndGroup? tapped)
    {
        if (tapped is null || m_SelectedTownHallGroupIndex < 0)
            return;
        // Null when the part has its original look.
        var equipped = m_CurrentItems.Find(pair => pair.Group == tapped.Group && pair.IsEquipped);
        // Say A is equipped. Tapping B selects B, and tapping B again restores A if B was just a
        // preview. Tapping A while B is chosen selects A, but tapping A with nothing chosen
        // removes it and brings back the original look.
        if (tapped == Chosen || tapped == equipped && Chosen is null)
            Deselect(tapped, tapped == equipped ? null : equipped);
        else
            Select(tapped, equipped);
    }

    public override void OnBuyButtonPressed()
    {
        if (Chosen is not { } selected)
            return;
        // Found before the purchase, because IsEquipped reads the current player data and may give
        // another answer afterwards.
        var equipped = m_CurrentItems.Find(pair => pair.Group == selected.Group && pair.IsEquipped);
        PurchaseMapItem(selected.Item, success =>
        {
            AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_confirm_selection");
            // The page may have been destroyed while the purchase was running.
            if (!success || this == null)
                return;
            DeselectSlotForItem(equipped);
            SelectSlotForItem(selected);
            UpdateRightPanel([selected]);
            UpdateToggle(true, m_ShowOnlyOwned);
            // Counts all looks of the part, since the rows may be limited to owned ones.
            var ofPart = FindItemsOfPart();
            UpdateProgressCounter(ofPart.Count(static pair => pair.IsOwned), ofPart.Count);
        });
    }

    public void SelectSlotForItem(MapItemAndGroup? pair) => ShowSlot(pair, isSelected: true);

    public void DeselectSlotForItem(MapItemAndGroup? pair) => ShowSlot(pair, isSelected: false);

    /// <summary>Restores the equipped look of this part.</summary>
    public void RevertSelection(int groupIndex)
    {
        // Also covers −1, which SelectCategory passes when no part is open yet.
        if (groupIndex < 0 || groupIndex >= m_SelectedItems.Length
            || MapManager.GetMapItemGroupFromId(GroupIds[groupIndex]) is not { } group)
            return;
        // Without a current state the group gets the default name.
        var worn = MapManager.GetMapItemFromId(group.id, MapManager.GetCurrentStateIdForGroup(group.id));
        MapSceneManager.Instance.SetGroupState(
            group.name, worn?.name ?? MapItem.DefaultName, GroupTransition.TransitionSpeed.Instant);
        var selected = m_SelectedItems[groupIndex];
        m_SelectedItems[groupIndex] = null;
        DeselectSlotForItem(selected);
    }

    public void RevertAllSelections()
    {
        for (var i = 0; i < m_SelectedItems.Length; i++)
            RevertSelection(i);
    }

    /// <param name="equipped">Look to restore; null for the original one.</param>
    private void Deselect(MapItemAndGroup tapped, MapItemAndGroup? equipped)
    {
        // The choice and its end time are cleared together, so that Frame doesn't deselect the
        // look again.
        Chosen = null;
        m_RightPanelExpiryTimeMS = -1;
        if (equipped is not null)
            MapManager.Instance.SetGroupState(
                tapped.Group.id, equipped.Item.id, GroupTransition.TransitionSpeed.Instant, ShowDeselected);
        else
            MapManager.Instance.SetGroupToDefault(
                tapped.Group.id, GroupTransition.TransitionSpeed.Instant, ShowDeselected);
        UpdateRightPanel(null);

        void ShowDeselected(bool success)
        {
            DeselectSlotForItem(tapped);
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_deselect");
        }
    }

    private void Select(MapItemAndGroup tapped, MapItemAndGroup? equipped)
    {
        // Kept because the next line overwrites it, and its row must be redrawn later.
        var previous = Chosen;
        Chosen = tapped;
        if (tapped.IsOwned)
            MapManager.Instance.SetGroupState(
                tapped.Group.id, tapped.Item.id, GroupTransition.TransitionSpeed.Instant, _ => ShowSelected());
        else
            MapSceneManager.Instance.SetGroupState(
                tapped.Group.name, tapped.Item.name, GroupTransition.TransitionSpeed.Instant, () =>
                {
                    ShowSelected();
                    AudioManager.Instance.PlaySound("event:/sfx/map/common_ui/map_object_tap_hold_cancel");
                });
        if (Screen != null)
            MapCameraManager.Instance.CameraPanZoomTo(
                tapped.Group.name, Screen.GetDisplayAreaRect(), null, null, overrideMinScaleBounds: false,
                overrideMaxScaleBounds: true);
        // Frame deselects the look once this time has passed.
        m_RightPanelExpiryTimeMS = TownHallModal.GetEarliestExpirationTimeMS(tapped.Item);
        UpdateRightPanel([tapped]);

        void ShowSelected()
        {
            // Deselecting comes first, because the tapped look may itself be the equipped one. Its
            // row is then marked only if it is still the chosen look.
            DeselectSlotForItem(equipped);
            DeselectSlotForItem(previous);
            if (tapped == Chosen)
                SelectSlotForItem(tapped);
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_select");
        }
    }

    private void ShowSlot(MapItemAndGroup? pair, bool isSelected)
    {
        if (pair is null || this == null)
            return;
        // Only rows in use can be redrawn. A look that is scrolled out of view gets its state from
        // Populate when it next receives a row.
        var slot = m_ScrollRect.ActiveCells.Values
            .Select(static row => row.GetComponent<TownHallCustomizeSlot>()!)
            .FirstOrDefault(slot => slot.MapItemAndGroup == pair);
        if (slot != null)
            slot.UpdateSlotVisuals(isSelected);
        MementoDisplay.CloseDetails();
    }
}
