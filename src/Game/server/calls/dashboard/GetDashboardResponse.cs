/*
 * Adds the currency balance to the episode meter data, which the base class parses first.
 */
namespace Marrowick.Game;

public sealed class GetDashboardResponse : DashboardEpisodeCurrencyMeterResponse
{
    /// <summary>Player's balance of the episode's currency.</summary>
    public long CurrencyBalance { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        // A missing balance counts as 0.
        CurrencyBalance = parser.GetOptLong("currency", 0);
    }
}
