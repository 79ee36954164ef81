namespace Marrowick.Server;

internal sealed record Recipe(int SupplyId);
