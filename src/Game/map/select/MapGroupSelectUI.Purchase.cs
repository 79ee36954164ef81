/*
 * Carries the selected design from a press of the ok button to a closed screen. OnOkButton handles
 * the cases that need or allow no purchase, DoPurchase asks for confirmation if there is a price,
 * and Purchase starts the fade and the change of state side by side. The scene goes only when the
 * fade has ended and CloseWith has set the result, so a slow answer holds it open. Once m_IsEnding
 * is set, neither a further press nor a late confirmation buys anything.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Purchase of the selected design.</remarks>
public sealed partial class MapGroupSelectUI
{
    private const float BalanceChangeTime = 1.2f;

    public void OnOkButton()
    {
        var button = m_ActiveButton;
        if (m_IsEnding || button == null || button.MapItem is not { } item)
            return;
        if (button.ForceDisabled)
        {
            button.ShowLockedReasonPopup();
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
            return;
        }
        // This design already stands here, so the screen closes with success and nothing is
        // charged or celebrated.
        if (item.name == m_GroupStateAtInit
            && item.id == MapManager.GetCurrentStateIdForGroup(m_MapGroupId))
        {
            CloseWith(SuccessFailCancel.Success);
            return;
        }
        if (button.LeadsToGuest)
        {
            button.VisitGuest();
            return;
        }
        if (!item.IsUnlocked())
        {
            MapItemUnlockRequirementExplain.ShowUnlockRequirementsPopup(
                item, ServerTimeController.Instance.GetServerDateTime(), includeGroupUnlockRequirements: false);
            return;
        }
        // The pause lasts until SetActiveButton picks a button or Celebrate ends. The price is
        // read once, and the same array serves the confirmation and the deduction that is shown.
        button.PauseUpdate(true);
        ItemQuantity[] price = [.. MapManager.GetCurrentCostOfMapItem(m_MapGroupId, item.id)];
        var icon = item.GetIcon() is { } picture ? IconUtils.LoadSprite(picture) : null;
        var opened = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            price, $"mapgroup{m_MapGroupId}_mapstate{item.id}", icon, (canPay, _) =>
            {
                // The answer can come after the screen has been destroyed.
                if (canPay && this != null)
                    DoPurchase(price, item.id);
            });
        // None means that no dialog opened, so the purchase goes on at once. The two dialogs
        // listed below end the selection and restore the old design. After another result the
        // screen stays open, and the callback above may still purchase.
        switch (opened)
        {
            case StoreUIUtils.OpenICFlowResult.None:
                DoPurchase(price, item.id);
                break;
            case StoreUIUtils.OpenICFlowResult.OpenedNotEnoughStarsModal
                or StoreUIUtils.OpenICFlowResult.OpenedNotEnoughNIPCurrencyModal:
                CancelAndClose(SuccessFailCancel.Failure);
                break;
        }
    }

    private void DoPurchase(ItemQuantity[] price, int itemId)
    {
        if (price.Length == 0)
        {
            Purchase(price, itemId);
            return;
        }
        m_PurchaseConfirmModal.PurchaseOrPrompt(
            new ItemQuantity(AwardableItemType.MapItem, itemId, 1), price, () => Purchase(price, itemId), null, null,
            hideRewardDisplay: true);
    }

    private void Purchase(ItemQuantity[] price, int itemId)
    {
        if (m_IsEnding)
            return;
        // Must precede BeginFadeOut, which reads it to wait 1.5 seconds instead of 0.2, hide the
        // markers and leave the camera at the place.
        m_IsChanging = true;
        BeginFadeOut();
        MapManager.Instance.SetGroupState(m_MapGroupId, itemId, m_FinalTransition, success =>
        {
            if (success)
                Celebrate(price);
            else
                RestoreState();
            // The refresh of quests delays the closing, but its result does not change the
            // outcome, since the design is already set.
            if (success && m_RefreshQuestsOnSuccess)
                QuestManager.Instance.RefreshQuests(_ => CloseWith(SuccessFailCancel.Success), canFailSilently: false);
            else
                CloseWith(success ? SuccessFailCancel.Success : SuccessFailCancel.Failure);
        });
    }

    private void Celebrate(ItemQuantity[] price)
    {
        if (price.Length > 0)
        {
            AudioManager.Instance.PlaySound(Sounds + "map_object_purchase_success");
            ShowBalanceChange(price);
        }
        foreach (var fidget in Selectors.SelectMany(static one => one.SceneObject.FindAllBelow<SpineFidget>())
            .Where(static fidget => fidget.triggerOnUIPurchase))
            fidget.PlayFidget();
        // The design has been visible since it was selected, so nothing else shows that it is built now.
        foreach (var selector in Selectors)
        {
            GroupSelector.PlayFXForState(selector.SceneObject, selector.StateName);
            if (Array.Exists(price, static line => line.HasNeighborhoodStarCurrency()))
                selector.SceneObject.GetComponents<MapItemEnableFx>().ForEach(static effect => effect.PlayPaid());
            var state = selector.SceneObject.FindChild(selector.StateName);
            if (!selector.blockPunchScale && state != null)
                Punch(state);
        }
        AudioManager.Instance.PlaySound(Sounds + "map_object_confirm_selection");
        if (m_ActiveButton != null)
            m_ActiveButton.PauseUpdate(false);
    }

    private static void Punch(SceneObject state)
    {
        // A root that already has the component keeps it and gets no second one.
        foreach (var root in PunchScaleRoot.GetPunchScaleRoots(state))
        {
            if (root.GetComponent<PunchScale>() == null)
                root.AddComponent<PunchScale>();
        }
    }

    private void ShowBalanceChange(ItemQuantity[] price)
    {
        // The answer may arrive after the screen or its button is gone.
        if (this == null || m_ActiveButton == null)
            return;
        // Quantities are negated to show a loss: 50 becomes -50.
        var taken = Array.ConvertAll(price, static line => new ItemQuantity(line.type, line.refId, -line.quantity));
        var text = IconUtils.FormatItemQuantitiesWithInlineIconTag(taken, " ");
        var effect = m_BalanceChangeEffectPrefab.CopyUnder(m_BalanceChangeEffectsCanvas);
        effect.IsActive = true;
        effect.Transform.Position = m_ActiveButton.Transform.Position;
        effect.FindAllBelow<Label>(withInactive: true).ForEach(label => label.Text = text);
        effect.DestroyAfter(BalanceChangeTime);
    }
}
