/*
 * Follows the first active vault event and shows its remaining time and contents. Frame looks the
 * event up anew each time, stores it in m_VaultEvent and lets the two update methods read that
 * field. The time is refreshed about once a second, whereas the contents are read again only after
 * MarkStale, which runs on enabling, on the manager's update event and when a different vault
 * appears. Entering the map forces a refresh of the events.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the savings jar, which fills up as the player plays, and shows its contents.</summary>
public sealed class RightHud_PackNSaveButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_TextField;
    [Authored] internal PriceDisplay m_VaultTotalDisplay;
    [Authored] internal SceneObject m_VaultTotalBubble;

    /// <summary>
    /// Starts at the full interval, so the first frame with a vault that ends sets the label
    /// without a second's delay.
    /// </summary>
    private double m_TimeSinceLastUpdate = 1;
    private bool m_VaultTotalsUpdated;
    private VaultEvent? m_VaultEvent;

    private static VaultEventManager Vaults => VaultEventManager.Instance;

    public static bool ShouldShow() => Vaults.IsFeatureAvailable() && Vaults.GetFirstActiveVaultEvent() is not null;

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Open();
    }

    protected override void Started()
    {
        Vaults.OnVaultEventUpdated += MarkStale;
        GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
    }

    protected override void Enabled() => MarkStale();

    protected override void Frame()
    {
        var vault = Vaults.GetFirstActiveVaultEvent();
        if (vault?.id != m_VaultEvent?.id)
            MarkStale();
        // Must come after the comparison, which needs the previous vault, and before both updates,
        // which read the new one.
        m_VaultEvent = vault;
        UpdateTimeRemaining();
        if (!m_VaultTotalsUpdated)
            UpdateVaultTotals();
    }

    protected override void Destroyed()
    {
        if (VaultEventManager.InstanceOrNull is { } vaults)
            vaults.OnVaultEventUpdated -= MarkStale;
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
    }

    private static void OnMapEntered(GameEvent gameEvent) => Vaults.RefreshEvents(forceRefresh: true);

    private void Open()
    {
        if (!IsFree(Open, m_AssetRequirements) || !ShouldShow())
            return;
        InfiniteQuickPlayLevelSelector.LogErrorIfInfiniteModeIsOn();
        var vault = Vaults.GetFirstActiveVaultEvent()!;
        PackAndSaveModalController.Open(
            Vaults.HasEventStarted(vault.id)
                ? PackAndSaveModalController.PackAndSaveModalType.kProgress
                : PackAndSaveModalController.PackAndSaveModalType.kStart,
            vault.id);
    }

    private void MarkStale() => m_VaultTotalsUpdated = false;

    private void UpdateTimeRemaining()
    {
        if (m_VaultEvent is null)
            return;
        if (m_VaultEvent.noEnd)
        {
            ShowPill(m_TextField, isShown: false);
            return;
        }
        m_TimeSinceLastUpdate += Runtime.Clock.FrameTime;
        if (m_TimeSinceLastUpdate < 1)
            return;
        m_TimeSinceLastUpdate = 0;
        var left = Vaults.GetEventIdTimeLeft(m_VaultEvent.id);
        if (left > 0)
        {
            ShowTimeLeft(m_TextField, (int)Math.Ceiling(left));
            return;
        }
        // The time is up, so the button hides itself right away and does not wait for the refresh
        // that it requests.
        SceneObject.IsActive = false;
        Vaults.RefreshEvents(forceRefresh: true);
    }

    private void UpdateVaultTotals()
    {
        // Set before the null check, so that without a vault this is not repeated on every frame.
        // A vault that appears later has a different id, and Frame then clears the flag.
        m_VaultTotalsUpdated = true;
        if (m_VaultEvent is null)
            return;
        // Null counts as an empty vault, which hides the bubble.
        var inventory = Vaults.GetCurrentItemQuantityInVault(m_VaultEvent.id) ?? [];
        if (Vaults.IsVaultFull(m_VaultEvent.id))
            m_VaultTotalDisplay.SetPriceText(StringManager.Instance.GetString("PacknSave:VaultFull"));
        else
            m_VaultTotalDisplay.SetItemQuantity(inventory, "  ");
        GameObjectUtils.LazySetActive(
            m_VaultTotalBubble, Array.Exists(inventory, static item => item.quantity > 0));
    }
}
