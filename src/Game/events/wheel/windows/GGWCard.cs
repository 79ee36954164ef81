using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ticket for one of the wheels.</summary>
public sealed class GGWCard : Component
{
    [Authored] internal GGWType m_Type;
    [Authored] internal GGWPurchaseSpinOrPlay m_PurchaseSpinOrPlay = null!;

    /// <summary>Uses a spin of a wheel whose spins are not sold.</summary>
    [Authored] internal Button? m_WonSpinButton;

    /// <summary>Takes the place of that button while there is no spin.</summary>
    [Authored] internal Label? m_HowToWin;

    private GGWheel? m_Wheel;

    /// <summary>Opens the wheel, to turn it by hand.</summary>
    public void OnGGWCardButtonPressed()
    {
        if (m_Wheel is not null && GGWUtils.GetGGWWheelSpinsForId(m_Wheel.id) >= 1)
            GGWheelUI.Open(m_Wheel.ggwType);
    }

    public void OnGGWCardInfoButtonPressed()
    {
        if (m_Wheel is not null)
            GGWInfoModal.Open(m_Wheel);
    }

    protected override void Created() => GameEventManager.AddObserver<GGWWheelSpinsDataChanged>(OnSpinsChanged);

    protected override void Started()
    {
        m_Wheel = GGWUtils.GetGGWheelOfId(GGWUtils.GetGGWIdForType(m_Type));
        m_PurchaseSpinOrPlay.UpdateUI(m_Wheel);
        ShowWonSpin();
        // So that the wheel opens with all its prizes.
        foreach (var slot in m_Wheel?.ggwSlots ?? [])
        {
            if (GGWSlotUI.GetIcon(slot) is { } icon)
                AssetBundleUtils.OpenIfRequired(icon.bundle, BundleQueue.kLoadPriorityNormal);
        }
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<GGWWheelSpinsDataChanged>(OnSpinsChanged);

    private void OnSpinsChanged(GameEvent gameEvent) => ShowWonSpin();

    private void ShowWonSpin()
    {
        if (m_WonSpinButton == null || m_HowToWin == null)
            return;
        var hasSpin = m_Wheel is not null && GGWUtils.GetGGWWheelSpinsForId(m_Wheel.id) >= 1;
        m_WonSpinButton.SceneObject.IsActive = hasSpin;
        m_HowToWin.SceneObject.IsActive = !hasSpin;
    }
}
