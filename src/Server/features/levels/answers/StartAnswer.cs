namespace Marrowick.Server;

/// <summary>Everything the game needs to play a shift.</summary>
/// <param name="QueueSize">Number of parties that can wait in line.</param>
/// <param name="ActiveBoosts">Ids of the active boosts.</param>
/// <param name="Costs">Costs of the start besides energy.</param>
/// <param name="PayToContinueCost">Price of continuing after the end; null if that is not possible.</param>
/// <param name="AdContinueAvailable">Whether a clip can pay for it instead.</param>
/// <param name="TutorialsAdded">Required by the game, even if empty.</param>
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
