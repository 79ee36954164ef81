/*
 * Lists the points for each kind of good service under the currency name of the current event.
 * Started passes the current event id to Populate, which takes the amounts from
 * NIPProjectPointUtils. DismissModal closes the window, from the button or, while the component is
 * enabled, from the back key.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how many points good service earns in the current event.</summary>
public sealed class PPInfoModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_Header;
    [Authored] internal Label m_Subheader;
    [Authored] internal Label m_CoinHearts;
    [Authored] internal Label m_ChainBonus;
    [Authored] internal Label m_HappyCustomers;
    [Authored] internal Label m_ColorMatch;
    [Authored] internal Label m_FastService;
    [Authored] internal Label m_BriskoMode;

    /// <summary>
    /// Only the currency name depends on the id, since the getters for the points take no argument.
    /// </summary>
    public void Populate(int eventId)
    {
        // An invalid id leaves the labels as authored, and the window stays open until it is
        // dismissed.
        if (!LTEventUtils.IsValidEvent(eventId))
            return;
        string[] points = [NIPProjectPointUtils.GetEventCurrencyName(eventId)];
        m_Header.Localize("PPInfoModal:Header", points);
        m_Subheader.Localize("PPInfoModal:Subheader", points);
        m_CoinHearts.Text = StringUtils.FormatNumber(NIPProjectPointUtils.GetCoinPoints());
        // The plus sign is added before formatting, so 5 points are passed on as "5+".
        m_ChainBonus.Text = StringUtils.FormatNumbers($"{NIPProjectPointUtils.GetChainBonusPoints()}+");
        m_HappyCustomers.Text = StringUtils.FormatNumber(NIPProjectPointUtils.GetHappyCustomersPoints());
        m_ColorMatch.Text = StringUtils.FormatNumber(NIPProjectPointUtils.GetColorMatchPoints());
        m_FastService.Text = StringUtils.FormatNumber(NIPProjectPointUtils.GetFastServicePoints());
        m_BriskoMode.Text = StringUtils.FormatNumber(NIPProjectPointUtils.GetBriskoModePoints());
    }

    /// <summary>Called by the close button and the back key.</summary>
    public void DismissModal()
    {
        // Button and back key can both arrive while the window leaves; the check keeps the sound
        // and Leave from running twice.
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started() => Populate(LTEventUtils.GetCurrentEventId());

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
}
