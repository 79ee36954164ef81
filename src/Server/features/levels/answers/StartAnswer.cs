namespace Marrowick.Server;

/// <summary>What the game needs to play a shift.</summary>
/// <param name="QueueSize">How many parties can wait in line.</param>
internal sealed record StartAnswer(
    string LevelInstanceId,
    Party[] Parties,
    EnergyBalance Energy,
    int QueueSize,
    DifficultyModifiers LevelDifficultyModifiers)
{
    public int VenueConfigurationId => 1;

    /// <summary>The game waits for tutorials in this answer, even if there are none.</summary>
    [Unbuilt("tutorials")]
    public object[] TutorialsAdded => [];
}
