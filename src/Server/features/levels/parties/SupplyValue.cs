namespace Marrowick.Server;

/// <param name="Value">The coins that are paid for it.</param>
internal sealed record SupplyValue(int SupplyId, int Value);
