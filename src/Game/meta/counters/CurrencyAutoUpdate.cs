/*
 * Shows the balance of one currency, less the amount still on its way to the counter, and reports
 * changes of the full balance to the profile service. The base class calls GetQuantityToShow on
 * each refresh, which does both. The generic episode currency stands for that of the active
 * episode, whose icon is loaded in Started.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CurrencyAutoUpdate : ABalanceCounter
{
    [Authored] internal StaticConfig.CurrencyType m_CurrencyType;

    /// <summary>Shows the icon of the running episode's currency.</summary>
    [Authored] internal Image? m_EpisodeIcon;

    /// <summary>Null until the balance is known.</summary>
    private int? m_ActualQuantity;

    public StaticConfig.CurrencyType CurrencyType => m_CurrencyType;

    /// <summary>Maps all episode currencies to one.</summary>
    private StaticConfig.CurrencyType CountedType =>
        m_CurrencyType == StaticConfig.CurrencyType.kGenericEpisodeCurrency
        && CurrencyUtils.GetActiveEpisodeCurrency() is { id: var ofEpisode }
            ? (StaticConfig.CurrencyType)ofEpisode
            : m_CurrencyType;

    /// <summary>
    /// The known balance is cleared along with the type. Otherwise, switching from 500 coins to 20
    /// gold would be reported as a change of gold.
    /// </summary>
    public void SetCurrencyType(StaticConfig.CurrencyType type)
    {
        (m_CurrencyType, m_ActualQuantity) = (type, null);
        Refresh();
    }

    protected override void Started()
    {
        if (m_CurrencyType == StaticConfig.CurrencyType.kUndefined)
            SceneObject.IsActive = false;
        if (m_EpisodeIcon == null)
            return;
        // Hidden until its sprite has arrived, and left hidden if none does.
        m_EpisodeIcon.IsEnabled = false;
        EpisodeUtils.AsyncLoadEpisodeCurrencyIcon((_, sprite) =>
        {
            // Checked again because the image may have been destroyed during loading.
            if (sprite != null && m_EpisodeIcon != null)
                (m_EpisodeIcon.Sprite, m_EpisodeIcon.IsEnabled) = (sprite, true);
        });
    }

    /// <summary>Writes a changed balance to the player's profile too.</summary>
    protected override int GetQuantityToShow()
    {
        var counted = CountedType;
        var balance = PlayerDataController.Instance.GetCurrencyBalance((int)counted);
        // The first reading only sets the starting point and is not reported. Comparing full
        // balances keeps the animation out of it: if 100 grows to 120 with 20 deferred, 120 is
        // reported once while the label still shows 100.
        if (m_ActualQuantity is { } before && before != balance)
            Report(balance);
        m_ActualQuantity = balance;
        return balance - HudDeferredCurrency.Get(counted);
    }

    private void Report(int balance)
    {
        var profile = VeskaCentralServicesManager.Instance;
        // Goes by the type set on the counter. Types without a case, such as the generic episode
        // currency, are not reported.
        switch (m_CurrencyType)
        {
            case StaticConfig.CurrencyType.kCoins:
                profile.SetProfileServiceValue("SC_BAL", balance);
                break;
            case StaticConfig.CurrencyType.kGold:
                profile.SetProfileServiceValue("HC_BAL", balance);
                break;
            // The four ticket types share one map, with the enum name as the key.
            case >= StaticConfig.CurrencyType.kTickets1 and <= StaticConfig.CurrencyType.kTickets4:
                profile.SetProfileServiceMapValue("Tickets", $"{m_CurrencyType}", balance);
                break;
        }
    }
}
