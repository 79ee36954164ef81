namespace Marrowick.Game;

/// <summary>Statistics of the orders in a generated level.</summary>
public sealed class LevelRollResult
{
    /// <summary>By id of the supply or its component; average per guest.</summary>
    public readonly Dictionary<int, AverageResult> requestedSupplyForEachCharacterAverages = [];

    /// <summary>By id of the station; average per party.</summary>
    public readonly Dictionary<int, AverageResult> requestedStationAverages = [];

    /// <summary>By id of the supply or its component; average per party.</summary>
    public readonly Dictionary<int, AverageResult> requestedSupplyForEachPartyAverages = [];

    /// <summary>By id of the party; fraction of all parties.</summary>
    public readonly Dictionary<int, AverageResult> partyAppearanceAverages = [];

    /// <summary>By id of the party; average number of orders per visit.</summary>
    public readonly Dictionary<int, AverageResult> orderChainAverages = [];
}
