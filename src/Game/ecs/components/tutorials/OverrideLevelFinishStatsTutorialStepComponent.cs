namespace Marrowick.Game;

/// <summary>A number below 0 leaves what the level has counted.</summary>
public sealed class OverrideLevelFinishStatsTutorialStepComponent : TutorialStepComponent
{
    public int heartsCollected = -1;
    public int coinsCollected = -1;
    public int customersServed = -1;

    /// <summary>By the ids of the guests.</summary>
    public Dictionary<int, int>? heartsCollectedPerCustomer;
}
