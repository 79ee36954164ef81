/*
 * Lets the jar count up to an amount that the vault already holds. Configure takes the shift's
 * contributions off the vault's content, PlayCollectAnim adds them back star by star, and Refresh
 * jumps to the vault's content. Configure has to run first, because the others work from the
 * update and the amount it stores.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Savings jar beside the stars of the outro. Its amount rises as the stars' contributions arrive.</summary>
public sealed class PackAndSaveOutroPiggy : Component
{
    private const int Stars = 3;

    [Authored] internal PriceDisplay m_ButtonPriceDisplay;

    /// <summary>Burst played when something arrives.</summary>
    [Authored] internal CanvasFlashAnimController m_CollectAnimController;

    [Authored] internal SkeletonGraphic m_PigAnim;

    /// <summary>
    /// Stays null when Configure gets no contributions, and Refresh then does nothing.
    /// </summary>
    private VaultEventProgressUpdate? m_VaultEventProgressUpdate;

    private ItemQuantity? m_CurrentQuantity;

    private static VaultEventManager Vaults => VaultEventManager.Instance;

    /// <param name="vp">Contributions of the last shift; null for none.</param>
    public void Configure(VaultEventProgressUpdate? vp)
    {
        if (vp is null)
        {
            if (Vaults.GetFirstActiveVaultEvent() is { } vault)
                ShowContents(vault.id);
            return;
        }
        m_VaultEventProgressUpdate = vp;
        // Combines the contributions of stars 1 to 3 into one list, of which only the first entry
        // is used below.
        var rewards = Enumerable.Range(1, Stars)
            .Select(star => vp.m_VaultRewards.GetValueOrDefault(VaultEventManager.GetHookIdForStar(star)))
            .Aggregate(new List<ItemQuantity>(), CurrencyUtils.CombineCosts);
        if (rewards is [var total, ..])
        {
            // With nothing in the vault no amount is stored, so that PlayCollectAnim later plays
            // its animations without changing the price.
            if (Vaults.GetCurrentItemQuantityInVault(vp.id) is not [var held, ..])
                return;
            // The vault's content already includes this shift: with 120 held and 30 contributed,
            // the display starts at 90.
            m_CurrentQuantity = ItemQuantity.Add(held, -total.quantity);
            m_ButtonPriceDisplay.SetItemQuantity(m_CurrentQuantity, VaultEventState.EmptyVaultItemQuantity);
            Vaults.ShowFilling(m_PigAnim, vp.id, m_CurrentQuantity.quantity);
            return;
        }
        // Nothing was contributed, so the jar is only worth showing if it is full.
        if (Vaults.IsVaultFull(vp.id))
            ShowFull();
        else
            SceneObject.IsActive = false;
    }

    /// <summary>Adds a star's contribution when it has arrived.</summary>
    public void PlayCollectAnim(int starIndex)
    {
        m_CollectAnimController.Play("burst_gems", playLooped: false);
        if (m_CurrentQuantity is { } shown && m_VaultEventProgressUpdate is { } update)
        {
            // Hook ids count stars from 1 and starIndex from 0, hence the added one. A star
            // without a contribution leaves the amount as it was.
            if (update.m_VaultRewards.GetValueOrDefault(VaultEventManager.GetHookIdForStar(starIndex + 1))
                is [var came, ..])
                m_CurrentQuantity = shown = ItemQuantity.Add(shown, came.quantity);
            Show(shown, update.id);
        }
        SkeletonUtils.Play(m_PigAnim, "FillBounce2", isLooped: false, _ =>
            SkeletonUtils.Play(m_PigAnim, "Idle3", isLooped: true, null));
    }

    /// <summary>Shows the final amount at once when the player skips the animation.</summary>
    public void Refresh()
    {
        if (m_VaultEventProgressUpdate is not { } update)
            return;
        // Contributions that arrive after this must not be added again, since the vault's content
        // includes them. Without an amount, PlayCollectAnim plays only its animations.
        m_CurrentQuantity = null;
        ShowContents(update.id);
    }

    private void Show(ItemQuantity amount, int vaultId)
    {
        Vaults.ShowFilling(m_PigAnim, vaultId, amount.quantity);
        if (amount.quantity >= Vaults.GetMaxTargetForVaultEvent(vaultId))
            ShowFull();
        else
            m_ButtonPriceDisplay.SetItemQuantity(amount);
    }

    private void ShowContents(int vaultId)
    {
        // If the vault is neither full nor holding anything, the price display keeps what it
        // showed before.
        if (Vaults.IsVaultFull(vaultId))
            ShowFull();
        else if (Vaults.GetCurrentItemQuantityInVault(vaultId) is { Length: > 0 } inventory)
            m_ButtonPriceDisplay.SetItemQuantity(inventory, "  ");
    }

    private void ShowFull() =>
        m_ButtonPriceDisplay.SetPriceText(StringManager.Instance.GetString("PacknSave:VaultFull"));
}
