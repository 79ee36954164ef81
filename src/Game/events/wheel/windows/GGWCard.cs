using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ticket for one of the wheels.</summary>
public sealed class GGWCard : Component
{
    [Authored] internal GGWType m_Type;
    [Authored] internal GGWPurchaseSpinOrPlay m_PurchaseSpinOrPlay = null!;

    private GGWheel? m_Wheel;

    public void OnGGWCardButtonPressed() => m_PurchaseSpinOrPlay.OnFreeSpinButtonClicked();

    public void OnGGWCardInfoButtonPressed()
    {
        if (m_Wheel is not null)
            GGWInfoModal.Open(m_Wheel);
    }

    protected override void Started()
    {
        m_Wheel = GGWUtils.GetGGWheelOfId(GGWUtils.GetGGWIdForType(m_Type));
        m_PurchaseSpinOrPlay.UpdateUI(m_Wheel);
    }
}
