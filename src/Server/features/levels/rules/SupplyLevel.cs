namespace Marrowick.Server;

/// <param name="InstantCoins">Coins for a gift on a table, like the hearts.</param>
internal sealed record SupplyLevel(int Level, int Payout, int InstantCoins = 0, int InstantHearts = 0);
