/*
 * Keeps a label in step with a number that the subclass supplies through GetQuantityToShow. While
 * enabled, it refreshes on player data updates, changes of the deferred amount and currency
 * events. Refresh writes the label only when the number has changed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a balance without the amount that is still flying towards it.</summary>
public abstract class ABalanceCounter : Component
{
    [Authored] internal Label m_CountText;

    /// <summary>
    /// Null before the first refresh, so that even a balance of 0 is written.
    /// </summary>
    private int? m_DisplayedQuantity;

    /// <summary>Called only while a player is logged in.</summary>
    protected abstract int GetQuantityToShow();

    protected void Refresh()
    {
        if (!PlayerDataController.Instance.IsLoaded)
            return;
        // Runs on each refresh, even if the label stays the same. CurrencyAutoUpdate relies on
        // this to notice changed balances.
        var quantity = GetQuantityToShow();
        if (quantity != m_DisplayedQuantity)
            m_CountText.Text = StringUtils.FormatNumber(quantity);
        m_DisplayedQuantity = quantity;
    }

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += Refresh;
        HudDeferredCurrency.OnDeferredCurrencyChanged += Refresh;
        GameEventManager.AddObserver<ChangePlayerCurrencyEvent>(OnCurrencyChanged);
        // Catches up on changes missed while disabled.
        Refresh();
    }

    protected override void Disabled()
    {
        // The player controller may already be gone, and asking for it must not fail here.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= Refresh;
        HudDeferredCurrency.OnDeferredCurrencyChanged -= Refresh;
        GameEventManager.RemoveObserver<ChangePlayerCurrencyEvent>(OnCurrencyChanged);
    }

    private void OnCurrencyChanged(GameEvent e) => Refresh();
}
