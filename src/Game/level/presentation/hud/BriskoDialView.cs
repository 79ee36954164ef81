using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides the brisko meter until the player has it.</summary>
public sealed class BriskoDialView : Component
{
    protected override void Created() => SceneObject.IsActive =
        FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);
}
