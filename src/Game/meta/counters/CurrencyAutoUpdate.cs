using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CurrencyAutoUpdate : ABalanceCounter
{
    [Authored] internal StaticConfig.CurrencyType m_CurrencyType;

    public StaticConfig.CurrencyType CurrencyType => m_CurrencyType;

    public void SetCurrencyType(StaticConfig.CurrencyType type)
    {
        m_CurrencyType = type;
        Refresh();
    }

    protected override void Started()
    {
        if (m_CurrencyType == StaticConfig.CurrencyType.kUndefined)
            SceneObject.IsActive = false;
    }

    protected override int GetQuantityToShow() =>
        PlayerDataController.Instance.GetCurrencyBalance((int)m_CurrencyType) - HudDeferredCurrency.Get(m_CurrencyType);
}
