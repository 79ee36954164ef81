using Marrowick.Engine;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

public sealed class CurrencyAutoUpdate : ABalanceCounter
{
    [Authored] internal CurrencyType m_CurrencyType;

    /// <summary>The balance itself, as it was last seen; null when nobody has looked.</summary>
    private int? m_ActualQuantity;

    public CurrencyType CurrencyType => m_CurrencyType;

    public void SetCurrencyType(CurrencyType type)
    {
        if (type == m_CurrencyType)
            return;
        (m_CurrencyType, m_ActualQuantity) = (type, null);
        Refresh();
    }

    protected override void Started()
    {
        if (m_CurrencyType == CurrencyType.kUndefined)
            SceneObject.IsActive = false;
    }

    protected override int GetQuantityToShow()
    {
        var quantity = PlayerDataController.Instance.GetCurrencyBalance((int)m_CurrencyType);
        if (m_ActualQuantity is { } before && before != quantity)
            Report(quantity);
        m_ActualQuantity = quantity;
        return quantity - HudDeferredCurrency.Get(m_CurrencyType);
    }

    /// <summary>The player's profile follows what he can buy things with.</summary>
    private void Report(int quantity)
    {
        var profile = VeskaCentralServicesManager.Instance;
        if (m_CurrencyType == CurrencyType.kCoins)
            profile.SetProfileServiceValue("SC_BAL", quantity);
        else if (m_CurrencyType == CurrencyType.kGold)
            profile.SetProfileServiceValue("HC_BAL", quantity);
        else if (m_CurrencyType is >= CurrencyType.kTickets1 and <= CurrencyType.kTickets4)
            profile.SetProfileServiceMapValue("Tickets", m_CurrencyType.ToString(), quantity);
    }
}
