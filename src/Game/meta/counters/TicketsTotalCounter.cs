/*
 * Adds up the owned tickets of up to four kinds, each switched on or off in the scene, for the
 * base class to display.
 */
using Marrowick.Engine;
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game;

/// <summary>Total number of tickets of several kinds.</summary>
public sealed class TicketsTotalCounter : ABalanceCounter
{
    [Authored] internal bool m_IncludeTicket1 = true, m_IncludeTicket2 = true;
    [Authored] internal bool m_IncludeTicket3 = true, m_IncludeTicket4 = true;

    protected override int GetQuantityToShow() =>
        Count(m_IncludeTicket1, CurrencyType.kTickets1) + Count(m_IncludeTicket2, CurrencyType.kTickets2)
        + Count(m_IncludeTicket3, CurrencyType.kTickets3) + Count(m_IncludeTicket4, CurrencyType.kTickets4);

    /// <summary>
    /// Tickets still flying to the counter are left out: 5 owned with 2 flying count as 3.
    /// </summary>
    private static int Count(bool isIncluded, CurrencyType tickets) => isIncluded
        ? PlayerDataUtils.GetOwnedCurrencyAmount((int)tickets) - HudDeferredCurrency.Get(tickets)
        : 0;
}
