namespace Marrowick.Server;

/// <summary>What the game needs to play a shift.</summary>
/// <param name="QueueSize">How many parties can wait in line.</param>
/// <param name="ActiveBoosts">Ids of the boosts that went along.</param>
/// <param name="Costs">What the start took beside the energy.</param>
/// <param name="PayToContinueCost">For going on after the end; null when that cannot be.</param>
/// <param name="AdContinueAvailable">A clip can pay for that too.</param>
/// <param name="TutorialsAdded">The game waits for them, even if there are none.</param>
internal sealed record StartAnswer(
    string LevelInstanceId,
    Party[] Parties,
    EnergyBalance Energy,
    int QueueSize,
    DifficultyModifiers LevelDifficultyModifiers,
    int[] ActiveBoosts,
    ItemQuantity[] Costs,
    ItemQuantity[]? PayToContinueCost,
    bool AdContinueAvailable,
    IdSwap[] StationSwaps,
    Kitchens.UnlockedStation[] UnlockedStationLevels,
    TutorialAnswer[] TutorialsAdded)
{
    public int VenueConfigurationId => 1;

    public bool ContinueAvailable => PayToContinueCost is not null;
}
