namespace Marrowick.Game;

/// <summary>Replaces level statistics. Negative values keep the real count.</summary>
public sealed class OverrideLevelFinishStatsTutorialStepComponent : TutorialStepComponent
{
    public int heartsCollected = -1;
    public int coinsCollected = -1;
    public int customersServed = -1;

    /// <summary>Keyed by character id.</summary>
    public Dictionary<int, int>? heartsCollectedPerCustomer;
}
