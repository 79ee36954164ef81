using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Creates the report of a player who has served the first guests of a shift at full happiness.</summary>
internal static class PlayedShift
{
    /// <param name="start">Answer of the server to the start.</param>
    public static ShiftReport Of(JsonObject start, int parties, double seconds = 60) =>
        Of(start["parties"].Deserialize<Party[]>(JsonFormat.Options)!, parties, seconds);

    public static ShiftReport Of(Party[] all, int parties, double seconds = 60)
    {
        var served = all.Take(parties).ToArray();
        int[] indexes = [.. Enumerable.Range(0, served.Length)];
        return new ShiftReport
        {
            Coins = served.Sum(CoinsOf),
            Hearts =
            [
                .. served.SelectMany(party => party.Members)
                    .GroupBy(guest => guest.CharacterId, guest => guest.MaxHeartsDropped)
                    .Select(guest => new ShiftReport.Count(guest.Key, guest.Sum())),
            ],
            Served = served.Sum(party => party.Members.Length),
            Appeared = served.Length - 1,
            Loot = [.. indexes.Where(index => served[index].Loot.Length > 0)],
            ServedPartyIndexes = indexes,
            PlayTime = seconds,
        };
    }

    /// <summary>Coins of a party: two for sitting down, the orders, and a full tip, rounded as in the game.</summary>
    private static int CoinsOf(Party party)
    {
        var bill = 2 + party.Orders.Sum(order => order.SupplyValues.Sum(supply => supply.Value));
        var tip = party.Members.Sum(guest => guest.TipPercent / 100f) / party.Members.Length;
        return bill + (int)Math.Round((double)(tip * bill));
    }
}
