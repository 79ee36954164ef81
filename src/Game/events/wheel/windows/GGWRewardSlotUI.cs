/*
 * Shows one reward with its price, the player's progress towards it and the one button that fits:
 * buy, too poor, or equip. Populate must run first, since the token count and both refresh methods
 * read the reward it stores. Token events redraw progress and buttons. A purchase goes from the
 * confirmation through the request to the rewards modal, and closing that modal fills the slot
 * again or hides it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward that can be bought with tokens.</summary>
public sealed class GGWRewardSlotUI : Component
{
    private const int LongestName = 20;
    private const float SecondsBeforeSorting = 0.1f;

    [Authored] internal ItemDisplay m_ItemDisplay = null!;
    [Authored] internal Label m_ItemName = null!;
    [Authored] internal ProgressBarMeter m_TokenProgress = null!;
    [Authored] internal Button m_BuyButton = null!;
    [Authored] internal Label m_BuyText = null!;

    /// <summary>Replaces the other button while the player has too few tokens.</summary>
    [Authored] internal Button m_PoorButton = null!;
    [Authored] internal Label m_PoorText = null!;

    [Authored] internal Button m_EquipButton = null!;
    [Authored] internal Label m_EquipText = null!;
    [Authored] internal SceneObject m_LimitedTimeBG = null!;

    /// <summary>Icon of the tokens in texts.</summary>
    [Authored] internal string m_TokenIconId = "";

    private GGWReward m_Reward = null!;
    private ItemQuantity? m_Item;
    private bool m_IsLimited;
    private bool m_IsPurchasing;

    private static StringManager Texts => StringManager.Instance;

    /// <summary>
    /// Looked up at each use, so that progress, buttons and the price check follow the current
    /// balance without a stored copy.
    /// </summary>
    private int Tokens => GGWUtils.GetGGWTokensForType(m_Reward.rewardTypeId);

    private string ItemName => m_Item?.GetName(displayQuantity: true) ?? "";

    /// <param name="ltItem">Whether it is a limited-time reward.</param>
    public void Populate(GGWReward ggwReward, bool ltItem)
    {
        (m_Reward, m_Item, m_IsLimited) = (ggwReward, GGWUtils.GetFirstItem(ggwReward), ltItem);
        // The picture below shows the quantity.
        var name = StringUtils.FirstToUpper(m_Item?.GetName(displayQuantity: false) ?? "");
        // A name of 24 characters becomes its first 20 and three dots, while one of exactly 20
        // stays whole.
        m_ItemName.Text = name.Length > LongestName ? name[..LongestName] + "..." : name;
        if (m_Item is not null)
        {
            m_ItemDisplay.Populate(m_Item, tryLargeIcon: true);
            m_ItemDisplay.ChangeQuantityTextVisibility(m_Item.quantity > 1);
        }
        // Both buttons carry the same price, since either may be the visible one.
        m_BuyText.Text = m_PoorText.Text = IconUtils.FormatAmountWithInlineIconTag(m_TokenIconId, ggwReward.cost);
        m_EquipText.Localize("ggw:rewardmodal:gobuttontext");
        m_LimitedTimeBG.IsActive = ltItem;
        ShowProgress();
        ShowButtons();
        // The container adds its slots one after another, so sorting waits until the siblings are
        // there to be sorted against.
        DelayedCallbackExecutor.Instance.Add(Sort, SecondsBeforeSorting);
    }

    public void OnPurchaseButtonClicked()
    {
        if (m_IsPurchasing)
            return;
        // With a cost of 50 and 30 tokens, 20 are missing and the popup names that number. At
        // exactly 50 the result is 0 and the purchase may be confirmed.
        var missing = m_Reward.cost - Tokens;
        if (missing > 0)
            SceneUtils.DisplayGenericMessagePopup(
                Texts.GetString("ggw:rewardslotui:noenoughtokenstitle"),
                Texts.GetString(
                    "ggw:rewardslotui:noenoughtokens",
                    [GGWUtils.GetGGWTokenNameForRewardTypeId(m_Reward.rewardTypeId),
                    StringUtils.FormatNumber(missing)]),
                Texts.GetString("AdRewardModal:Button"));
        else
            SceneUtils.DisplayGenericConfirmationPopup(
                Texts.GetString("cooking-store:confirm-popup-title"),
                Texts.GetString("ggw:ggwconfirmpurchase:message", [ItemName]),
                Texts.GetString("confirmationmodal:yes"),
                Texts.GetString("confirmationmodal:no"),
                isConfirmed =>
                {
                    // Nothing is locked or sent until the player agrees; a refusal leaves the slot
                    // as it was.
                    if (isConfirmed)
                        Buy();
                });
    }

    public void OnEquipButtonPressed()
    {
        // Switched off before leaving, so that a second tap cannot start another redirect.
        m_EquipButton.IsInteractable = false;
        if (m_Item is not null)
            GGWUtils.RedirectToOtherUI(m_Item);
    }

    protected override void Started()
    {
        Transform.LocalScale = Vector3.One;
        GameEventManager.AddObserver<GGWTokensDataChanged>(OnTokensChanged);
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<GGWTokensDataChanged>(OnTokensChanged);

    /// <summary>
    /// Only the parts that depend on the balance are redrawn; the item and its place among the
    /// siblings stay.
    /// </summary>
    private void OnTokensChanged(GameEvent gameEvent)
    {
        ShowProgress();
        ShowButtons();
    }

    private void ShowProgress() => m_TokenProgress.SetProgress(new(Tokens, m_Reward.cost));

    private void ShowButtons()
    {
        // Ownership outranks the balance: an owned reward shows the equip button even with 0
        // tokens. Exactly one of the three buttons is active.
        var (isOwned, isPoor) = (GGWUtils.IsRewardPurchased(m_Item), Tokens < m_Reward.cost);
        m_BuyButton.SceneObject.IsActive = !isOwned && !isPoor;
        m_PoorButton.SceneObject.IsActive = !isOwned && isPoor;
        m_EquipButton.SceneObject.IsActive = isOwned;
    }

    /// <summary>Sorts available rewards first and those in use last.</summary>
    private void Sort()
    {
        // The delayed call can arrive after the slot has been destroyed.
        if (!Live.Exists(this))
            return;
        // Each unowned slot moves to the very front, so if A is sorted and then B, B stands before
        // A. Owned rewards not in use are not moved and end up between the two groups.
        if (!GGWUtils.IsRewardPurchased(m_Item))
            SceneObject.SiblingIndex = 0;
        else if (IsInUse())
            SceneObject.SiblingIndex = int.MaxValue;
    }

    /// <summary>Returns true when it is placed in town or worn.</summary>
    private bool IsInUse() => m_Item?.type switch
    {
        AwardableItemType.MapItem =>
            StaticConfigController.Instance.GetMapItemById(m_Item.refId)?.mapItemGroup is { } group
            && MapManager.GetCurrentStateIdForGroup(group.id) == m_Item.refId,
        AwardableItemType.AvatarItem => AvatarEquipManager.Instance.IsAvatarItemEquipped(m_Item.refId),
        AwardableItemType.CharacterSkin =>
            CharacterDataUtils.IsCharacterSkinEquipped(
                StaticConfigController.Instance.GetCharacterSkinById(m_Item.refId)),
        _ => false,
    };

    private void Buy()
    {
        SetPurchasing(true);
        GGWUtils.PurchaseRewardRequest(m_Reward.id, (succeeded, _, items) =>
        {
            // The answer may come after the view has closed, when there is no button left to
            // unlock.
            if (!Live.Exists(this))
                return;
            SetPurchasing(false);
            // Only the first item is shown. The −1 says that no wheel was involved, and a success
            // without items opens nothing.
            if (succeeded && items is [var first, ..])
                GGWRewardsModal.Open(first, m_Reward, -1, () =>
                {
                    if (!Live.Exists(this))
                        return;
                    // A reward still on offer is filled in again, which also updates its buttons
                    // and sorts it anew. One that has left the list is hidden instead.
                    if (GGWManager.Instance.RewardsCostingTokens.Contains(m_Reward))
                        Populate(m_Reward, m_IsLimited);
                    else
                        SceneObject.IsActive = false;
                });
        });
    }

    /// <summary>
    /// Flag and button change together: the flag stops a tap that still gets through, and the
    /// button shows the lock.
    /// </summary>
    private void SetPurchasing(bool isPurchasing) =>
        (m_IsPurchasing, m_BuyButton.IsInteractable) = (isPurchasing, !isPurchasing);
}
