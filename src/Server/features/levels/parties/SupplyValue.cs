namespace Marrowick.Server;

/// <param name="Value">Price in coins.</param>
internal sealed record SupplyValue(int SupplyId, int Value);
