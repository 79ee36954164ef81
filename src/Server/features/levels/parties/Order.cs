namespace Marrowick.Server;

/// <summary>What a party wants at the same time: one thing for each guest.</summary>
internal sealed record Order(
    int OrderDelayInMilliseconds, int ProcessingTimeInMilliseconds, SupplyValue[] SupplyValues);
