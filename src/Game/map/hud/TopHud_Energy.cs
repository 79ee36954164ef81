using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The energy counter; its button offers a refill.</summary>
public sealed class TopHud_Energy : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal bool m_DisableButton;
    [Authored] internal Button? m_AddCurrencyButton;

    public static EnergyType DisplayedEnergyType =>
        LTEventUtils.IsCurrentEventOfType(LTEventType.nip) ? EnergyType.NIPEvent : EnergyType.Standard;

    public void EnableInput(bool enable)
    {
        if (m_AddCurrencyButton != null)
            m_AddCurrencyButton.IsInteractable = enable && !m_DisableButton;
    }

    public void OnTapped()
    {
        if (!ShouldAllowGeneralMapButtonTaps())
            return;
        AudioManager.Instance.PlaySound(TapSound);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/energy_fly2");
        VeskaAnalyticsManager.Instance.LogEvent("top_hud", "TAP", "energy");
        OutOfEnergyModal.Show(
            DisplayedEnergyType == EnergyType.NIPEvent
                ? OutOfEnergyModal.OutOfEnergyType.NIP
                : OutOfEnergyModal.OutOfEnergyType.Standard,
            OutOfEnergyModal.EnergyPurchaseContext.HudButtonPressed,
            LevelSelectionController.Instance.SelectedLTEventInstance,
            null);
    }
}
