namespace Marrowick.Server;

/// <param name="InstantCoins">For a gift that lies on a table, like the hearts.</param>
internal sealed record SupplyLevel(int Level, int Payout, int InstantCoins = 0, int InstantHearts = 0);
