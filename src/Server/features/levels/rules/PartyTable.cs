namespace Marrowick.Server;

/// <summary>What the guests of a shift are made of.</summary>
internal sealed record PartyTable(
    GuestRules[] Characters, SupplyRules[] Supplies, StationRules[] Stations, PartyRules Parties);
