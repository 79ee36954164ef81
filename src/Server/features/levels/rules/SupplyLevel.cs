namespace Marrowick.Server;

internal sealed record SupplyLevel(int Level, int Payout);
