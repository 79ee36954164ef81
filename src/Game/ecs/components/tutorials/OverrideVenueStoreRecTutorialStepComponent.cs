namespace Marrowick.Game;

/// <summary>What the store recommends, by ids; −1 for nothing.</summary>
public sealed class OverrideVenueStoreRecTutorialStepComponent : TutorialStepComponent
{
    public int heartsUpgradeId = -1;
    public int coinUpgradeId = -1;
    public int speedUpgradeId = -1;
}
