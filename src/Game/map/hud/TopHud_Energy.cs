/*
 * Shows the objects that belong to the energy type in use and opens the refill modal on a tap. The
 * type is worked out from the current event at each request instead of being stored. The objects
 * are therefore refreshed at set moments: on creation, when the event selection is cleared, and
 * when the counter's own scene becomes active.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Energy counter with a refill button.</summary>
public sealed class TopHud_Energy : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal bool m_DisableButton;
    [Authored] internal Button? m_AddCurrencyButton;

    /// <summary>Whether it shows ordinary energy during events, too.</summary>
    [Authored] internal bool m_IsAlwaysOrdinary;

    /// <summary>Objects shown for one type of energy only.</summary>
    [Authored] internal EnergySpecificItem[] m_EnergySpecificItems = [];

    public static EnergyType DisplayedEnergyType =>
        LTEventUtils.IsCurrentEventOfType(LTEventType.nip) ? EnergyType.NIPEvent : EnergyType.Standard;

    public void EnableInput(bool enable)
    {
        // m_DisableButton takes precedence: enabling input does not bring such a button back.
        if (m_AddCurrencyButton != null)
            m_AddCurrencyButton.IsInteractable = enable && !m_DisableButton;
    }

    public void OnTapped()
    {
        // OnTapped itself is handed over and may be called again later, so sounds, logging and the
        // modal have to come after this check, or a held tap would trigger them twice.
        if (!AllowsTapNow(OnTapped))
            return;
        AudioManager.Instance.PlaySound(TapSound);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/energy_fly2");
        VeskaAnalyticsManager.Instance.LogEvent("top_hud", "TAP", "energy");
        OutOfEnergyModal.Show(
            !m_IsAlwaysOrdinary && DisplayedEnergyType == EnergyType.NIPEvent
                ? OutOfEnergyModal.OutOfEnergyType.NIP
                : OutOfEnergyModal.OutOfEnergyType.Standard,
            OutOfEnergyModal.EnergyPurchaseContext.HudButtonPressed,
            LevelSelectionController.Instance.SelectedLTEventInstance,
            null);
    }

    protected override void Created()
    {
        EnableInput(true);
        UpdateEnergySpecificItems();
        LevelSelectionController.OnLTEventInstanceSelectionChanged += OnSelectionChanged;
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
    }

    protected override void Destroyed()
    {
        // The selection event is static and would otherwise keep the destroyed counter referenced
        // and go on calling it.
        LevelSelectionController.OnLTEventInstanceSelectionChanged -= OnSelectionChanged;
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
    }

    private void UpdateEnergySpecificItems()
    {
        foreach (var entry in m_EnergySpecificItems)
            GameObjectUtils.LazySetActive(entry.item, entry.energyType == DisplayedEnergyType);
    }

    private void OnSelectionChanged(LTEventInstance? previous, LTEventInstance? next)
    {
        // Picking an event changes nothing here; only a cleared selection refreshes the objects.
        if (next is null)
            UpdateEnergySpecificItems();
    }

    private void OnActiveSceneChanged(Scene? previous, Scene next)
    {
        if (next == SceneObject.Scene)
            UpdateEnergySpecificItems();
    }

    public sealed class EnergySpecificItem
    {
        public EnergyType energyType;
        public SceneObject? item;
    }
}
