namespace Marrowick.Game;

/// <summary>Ids of the items that the store recommends; -1 for none.</summary>
public sealed class OverrideVenueStoreRecTutorialStepComponent : TutorialStepComponent
{
    public int heartsUpgradeId = -1;
    public int coinUpgradeId = -1;
    public int speedUpgradeId = -1;
}
