namespace Marrowick.Server;

/// <summary>Something to order.</summary>
internal sealed record SupplyRules(int Id, SupplyLevel[] Levels);
