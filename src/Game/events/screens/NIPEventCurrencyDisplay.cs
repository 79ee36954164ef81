/*
 * Shows the icon and the balance of an event's currency. Populate turns the event id into a
 * currency id; after that the balance follows PlayerDataController.OnUpdated while the component
 * is enabled. Enabled redraws everything, since changes made while it was disabled were not heard.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the player's points in an event.</summary>
public sealed class NIPEventCurrencyDisplay : Component
{
    [Authored] internal AsyncImageLAF m_CurrencyIcon;
    [Authored] internal Label m_BalanceText;

    private int m_LTEventId, m_CurrencyId;
    /// <summary>
    /// Balances are clamped to 0 or more, so -1 matches none and the first UpdateBalance writes the
    /// text even for 0.
    /// </summary>
    private int m_DisplayedBalance = -1;

    public void Populate(int ltEventId)
    {
        if (ltEventId == m_LTEventId)
            return;
        (m_LTEventId, m_CurrencyId) = (ltEventId, LTEventUtils.GetEvent(ltEventId)?.currencyId ?? 0);
        UpdateDisplay();
    }

    public void UpdateDisplay()
    {
        m_CurrencyIcon.SetSpriteAsync(
            m_CurrencyId == 0 ? null : StaticConfigController.Instance.GetCurrencyById(m_CurrencyId)?.GetIcon("default"));
        UpdateBalance();
    }

    protected override void Enabled()
    {
        PlayerDataController.Instance.OnUpdated += UpdateBalance;
        UpdateDisplay();
    }

    protected override void Disabled()
    {
        // The controller may already be gone, and then there is nothing to unsubscribe from.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateBalance;
    }

    private void UpdateBalance()
    {
        var balance = m_CurrencyId == 0 ? 0 : Math.Max(PlayerDataController.Instance.GetCurrencyBalance(m_CurrencyId), 0);
        if (balance == m_DisplayedBalance)
            return;
        m_DisplayedBalance = balance;
        m_BalanceText.Text = StringUtils.FormatNumber(balance);
    }
}
