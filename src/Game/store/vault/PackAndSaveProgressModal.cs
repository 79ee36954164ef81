/*
 * Shows what the jar holds, its price and the time left, and runs the purchase. Started keeps the
 * vault in m_Vault and fills the labels once, after which Frame updates only the countdown. A
 * successful purchase subscribes GoOn to the vault update and asks for a refresh, and GoOn then
 * switches to the start panel or closes the window. When the time runs out, UpdateTimeLeft
 * refreshes the vaults and closes the window itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the contents of the jar and sells them.</summary>
public sealed class PackAndSaveProgressModal : APackAndSavePanel
{
    private const string Bounce = "FillBounce1", Idle = "Idle2";
    private const float TimeToIdle = 0.25f;
    private const string Description = "PacknSave:Modal:progress:desc";

    [Authored] internal Label m_TimerTextField;
    [Authored] internal PriceDisplay m_CurrentVaultValueDisplay;
    [Authored] internal PriceDisplay m_PurchaseCostDisplay, m_PurchaseCostDisplayDisabled;
    [Authored] internal Button m_PurchaseButton, m_PurchaseButtonDisabled;
    [Authored] internal Label m_PurchaseDescriptionTextField;
    [Authored] internal SkeletonGraphic m_PigAnimation;
    [Authored] internal SceneObject m_PurchaseConfirmPrefab;

    private PurchaseConfirmModal? m_PurchaseConfirmModal;
    private VaultEvent? m_Vault;
    private int m_SecondsShown = -1;

    public void OnPurchaseButtonPressed()
    {
        // Looks the vault up again, since it may have ended after the panel was filled. If the
        // vault, the permission to buy, the confirm modal or the package is missing, the press
        // does nothing and makes no sound.
        if (CurrentVault is not { } vault || !Vaults.CanPurchaseVault(vault.id) || m_PurchaseConfirmModal == null
            || StaticConfigController.Instance.GetIapPackageById(vault.storePackageId) is not { } package)
            return;
        m_PurchaseConfirmModal.PurchaseOrPrompt(
            package, "none", 0, OnPurchaseSuccess, PurchaseFailed, hideRewardDisplay: true, isAgreed: true);
        PlaySound("general_ui/tap_generic_positive_1");
    }

    /// <summary>
    /// Breaks the jar and refreshes the vaults, because the response does not contain their new state.
    /// </summary>
    public void OnPurchaseSuccess(IReadOnlyList<ItemQuantity> rewards)
    {
        // Subscribed before the refresh can be requested, so that GoOn does not miss the update.
        Vaults.OnVaultEventUpdated += GoOn;
        SceneUtils.DisplayVaultPigOpenModal(rewards, static () => Vaults.RefreshEvents(forceRefresh: true));
    }

    public void PurchaseFailed(bool showPopup, string? errorMessage) { }

    public void OnPurchaseButtonDisabledPressed() => PlaySound("general_ui/tap_generic_negative_1");

    public void OnTapButtonPressed()
    {
        // The test for a running bounce comes first, so that quick taps do not restart it. The
        // sound plays only when a new bounce has started, and the idle loop returns TimeToIdle
        // after the bounce.
        if (m_PigAnimation.StartingAnimation == Bounce
            || !SkeletonUtils.Play(m_PigAnimation, Bounce, isLooped: false, _ =>
                DelayedCallbackExecutor.Instance.Add(PlayIdle, TimeToIdle)))
            return;
        PlaySound("avatar_store/tap_tab");
    }

    protected override void Started()
    {
        m_PurchaseConfirmModal =
            m_PurchaseConfirmPrefab.CopyUnder(SceneObject).FindBelow<PurchaseConfirmModal>(withInactive: true);
        m_Vault = CurrentVault;
        if (m_Vault is null || Vaults.GetEventProgress(m_Vault.id) is null)
            return;
        // A vault without an end hides the whole timer row, not just its text.
        GameObjectUtils.LazySetActive(m_TimerTextField.SceneObject.Parent, !m_Vault.noEnd);
        ShowContents(m_Vault);
        UpdateTimeLeft(m_Vault);
        PlayIdle();
    }

    protected override void Frame()
    {
        if (m_Vault is not null && Vaults.GetEventProgress(m_Vault.id) is not null)
            UpdateTimeLeft(m_Vault);
    }

    protected override void Destroyed()
    {
        // The manager may already be gone when the scene is torn down. Removing GoOn when it was
        // not subscribed has no effect.
        if (VaultEventManager.InstanceExists)
            Vaults.OnVaultEventUpdated -= GoOn;
    }

    /// <summary>Opens the next jar, if there is one.</summary>
    private void GoOn()
    {
        // Handles one update per purchase; staying subscribed would let later refreshes switch the
        // panel again.
        Vaults.OnVaultEventUpdated -= GoOn;
        // CurrentVault is non-null only while Controller exists, which is why Controller needs no
        // check of its own below.
        if (CurrentVault is { } vault)
            Controller!.SetModal(PackAndSaveModalController.PackAndSaveModalType.kStart, vault.id);
        else
            Close();
    }

    private void PlayIdle()
    {
        // The delayed call from a tap can outlast the panel.
        if (Live.Exists(this))
            SkeletonUtils.Play(m_PigAnimation, Idle, isLooped: true, null);
    }

    private void ShowContents(VaultEvent vault)
    {
        var texts = StringManager.Instance;
        // The filling follows the first item alone, while the value display below lists the whole
        // inventory.
        if (Vaults.GetCurrentItemQuantityInVault(vault.id) is [var held, ..])
            Vaults.ShowFilling(m_PigAnimation, vault.id, held.quantity);
        if (Vaults.GetCurrentItemQuantityInVault(vault.id) is { Length: > 0 } inventory)
            m_CurrentVaultValueDisplay.SetItemQuantity(inventory, "  ");
        else
            m_CurrentVaultValueDisplay.SetPriceText(texts.GetString("PacknSave:Modal:VaultContents:Empty"));
        var canBuy = Vaults.CanPurchaseVault(vault.id);
        GameObjectUtils.LazySetActive(m_PurchaseButton, canBuy);
        GameObjectUtils.LazySetActive(m_PurchaseButtonDisabled, !canBuy);
        var package = StaticConfigController.Instance.GetIapPackageById(vault.storePackageId);
        // Both displays get the price, because either button may be the visible one.
        foreach (var display in new[] { m_PurchaseCostDisplay, m_PurchaseCostDisplayDisabled })
            display.SetPackage(package);
        if (vault.targets.LastOrDefault() is not { } target)
            return;
        // Before the jar can be bought, the text names the amount to reach (target). After that it
        // names the most it can hold (max), until the jar is full.
        m_PurchaseDescriptionTextField.Text = !canBuy ? Write(Description, target.id, target.target)
            : Vaults.IsVaultFull(vault.id) ? texts.GetString(Description + ":VaultFull")
            : Write(Description + ":Available", target.id, target.max);
    }

    private void UpdateTimeLeft(VaultEvent vault)
    {
        if (vault.noEnd)
        {
            m_TimerTextField.Localize("No Expiry");
            return;
        }
        // Rounds up, so 0.2 seconds left still shows as 1 and zero appears only when the time is
        // over.
        var seconds = (int)Math.Ceiling(
            Vaults.GetEventTimeLeft(vault, ServerTimeController.Instance.GetServerDateTime()));
        // Frame calls this constantly. Stopping on an unchanged number saves rewriting the label
        // and keeps the refresh and close below from repeating every frame.
        if (seconds == m_SecondsShown)
            return;
        m_SecondsShown = seconds;
        m_TimerTextField.Text = LTEventUtils.DescribeTimeLeft(seconds);
        if (seconds > 0)
            return;
        Vaults.RefreshEvents(forceRefresh: true);
        Close();
    }
}
