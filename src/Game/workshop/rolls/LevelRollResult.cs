namespace Marrowick.Game;

/// <summary>What the guests of a dealt level ask for.</summary>
public sealed class LevelRollResult
{
    /// <summary>By the id of the supply or of its component: for each guest.</summary>
    public readonly Dictionary<int, AverageResult> requestedSupplyForEachCharacterAverages = [];

    /// <summary>By the id of the station: for each party.</summary>
    public readonly Dictionary<int, AverageResult> requestedStationAverages = [];

    /// <summary>As for each guest, but for each party.</summary>
    public readonly Dictionary<int, AverageResult> requestedSupplyForEachPartyAverages = [];

    /// <summary>By the id of the party: its share of all parties.</summary>
    public readonly Dictionary<int, AverageResult> partyAppearanceAverages = [];

    /// <summary>By the id of the party: how many orders it has, each time it comes.</summary>
    public readonly Dictionary<int, AverageResult> orderChainAverages = [];
}
