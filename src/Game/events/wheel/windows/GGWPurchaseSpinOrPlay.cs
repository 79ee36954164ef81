/*
 * Offers either a spin the player has or one for sale, depending on the wheel last given to
 * UpdateUI. A purchase passes through a currency check, a question, the request and a rewards
 * modal before Finish opens the wheel. The flag m_IsPurchasing is held along that whole path, and
 * each way out has to clear it. Changes to the spin data redraw the same wheel.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a wheel and spins it, after selling a spin if there is none.</summary>
public sealed class GGWPurchaseSpinOrPlay : Component
{
    [Authored] internal Button m_BuySpinButton = null!;
    [Authored] internal Button m_FreeSpinButton;
    [Authored] internal Label m_SpinCount = null!;
    [Authored] internal PriceDisplay m_Price = null!;

    /// <summary>Says what a higher price is for, in place of the number of spins.</summary>
    [Authored] internal Label? m_WorthOfPrice;

    /// <summary>Wheel whose spins are not sold.</summary>
    [Authored] internal GGWType m_DisableAllFor = GGWType.EpicWheel;

    [Authored] internal SceneObject[] m_HiddenWhenDisabled = [];

    private GGWheel? m_Wheel;
    private bool m_IsPurchasing;

    /// <summary>Null hides the offer.</summary>
    public void UpdateUI(GGWheel? ggWheel)
    {
        m_Wheel = ggWheel;
        var spins = ggWheel is null ? 0 : GGWUtils.GetGGWWheelSpinsForId(ggWheel.id);
        var isBlocked = ggWheel is null || ggWheel.ggwType == m_DisableAllFor;
        // With 2 spins the wheel is playable; with 0 spins and a price it is for sale. A null
        // wheel also counts as playable, which skips the price below, while isBlocked keeps both
        // buttons hidden.
        var isPlayable = spins >= 1 || ggWheel?.spinPurchaseCost is null;
        m_SpinCount.Localize("ggwcard:freespin", spins);
        if (!isPlayable)
            m_Price.SetCost(ggWheel!.spinPurchaseCost, GGWUtils.CostDivider);
        SceneNodeView.SetActive(m_SpinCount.SceneObject, isPlayable);
        var isForSale = !isPlayable && !isBlocked;
        SceneNodeView.SetActive(m_BuySpinButton.SceneObject, isForSale);
        SceneNodeView.SetActive(m_WorthOfPrice, isForSale);
        m_FreeSpinButton.SceneObject.IsActive = isPlayable && !isBlocked;
        if (isBlocked)
            GameObjectUtils.LazySetActive(m_HiddenWhenDisabled, false);
    }

    public void OnWheelSpinPurchasePressed()
    {
        // Refuses a second purchase, and one started during a scene change or while requests are
        // running.
        if (m_IsPurchasing || m_Wheel is not { } wheel || SceneManager.Instance.IsTransitioning
            || HttpUtils.AreRequestsActiveOrPending())
            return;
        m_IsPurchasing = true;
        var result = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            wheel.spinPurchaseCost, GGWUtils.ItemInStore, null, (canPay, _) =>
            {
                // Runs after the shortfall flow. Declining or failing to cover the price must
                // release the flag, or the buy button would stay dead.
                if (canPay)
                    GlobalStoreManager.Instance.AskAfterShortfall(this, Ask);
                else
                    m_IsPurchasing = false;
            });
        // None means that no shortfall window was opened, so the question comes at once; otherwise
        // the callback above asks it.
        if (result == StoreUIUtils.OpenICFlowResult.None)
            Ask();

        void Ask() => StoreUIUtils.AskBeforePaying(
            "ggw:spin:question", wheel.spinPurchaseCost!.components, isAgreed => Buy(wheel, isAgreed));
    }

    public void OnFreeSpinButtonClicked()
    {
        // Checked again at the tap, since a wheel without a price shows this button even with 0
        // spins.
        if (m_Wheel is not null && GGWUtils.GetGGWWheelSpinsForId(m_Wheel.id) >= 1)
            GGWheelUI.Open(m_Wheel.ggwType, spins: true);
    }

    protected override void Created() => GameEventManager.AddObserver<GGWWheelSpinsDataChanged>(OnSpinsChanged);

    protected override void Destroyed() => GameEventManager.RemoveObserver<GGWWheelSpinsDataChanged>(OnSpinsChanged);

    private void OnSpinsChanged(GameEvent gameEvent) => UpdateUI(m_Wheel);

    private void Buy(GGWheel wheel, bool isAgreed)
    {
        if (!isAgreed)
        {
            m_IsPurchasing = false;
            return;
        }
        // On success the flag stays set while the rewards modal is up, and Finish clears it.
        GGWUtils.PurchaseSpinRequest(wheel.id, (succeeded, wheelId, spins) =>
        {
            if (succeeded)
                SceneUtils.DisplayRewardsModal(
                    [new ItemQuantity(AwardableItemType.GachaWheelSpin, wheelId, spins)], _ => Finish(wheelId),
                    fastCollect: true);
            else
                m_IsPurchasing = false;
        });
    }

    private void Finish(int wheelId)
    {
        m_IsPurchasing = false;
        // The component may be gone or show another wheel by now. The flag is cleared first, so
        // that the other wheel can be bought for.
        if (!Live.Exists(this) || wheelId != m_Wheel?.id)
            return;
        UpdateUI(m_Wheel);
        GGWheelUI.Open(m_Wheel.ggwType, spins: true);
    }
}
