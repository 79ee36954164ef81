/*
 * Keeps the active state of a scene object in step with a feature. Refresh recomputes it from
 * FeatureUnlockManager on creation, after a reload of the player data, and when this feature's
 * unlock event arrives.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows or hides its object once a feature is unlocked.</summary>
public sealed class MakeAvailableForFeature : Component
{
    /// <summary>With the default value, the object is left as authored.</summary>
    public FeatureUnlockType featureUnlockType;

    /// <summary>
    /// With true, the object shows while the feature is locked and hides afterwards.
    /// </summary>
    public bool invertLogic;

    protected override void Created()
    {
        GameEventManager.AddObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        PlayerDataController.Instance.OnReloaded += Refresh;
        Refresh();
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        // The player controller may already be gone at this point; then there is nothing to
        // unsubscribe from.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnReloaded -= Refresh;
    }

    private void OnFeatureUnlocked(GameEvent gameEvent)
    {
        if (gameEvent is FeatureUnlockedEvent unlocked && unlocked.UnlockType == featureUnlockType)
            Refresh();
    }

    private void Refresh()
    {
        // Unequal means active: unlocked with invertLogic gives true != true, so the object is
        // hidden.
        if (featureUnlockType != FeatureUnlockType.Unknown)
            SceneObject.IsActive = FeatureUnlockManager.Instance.GetIsFeatureUnlocked(featureUnlockType) != invertLogic;
    }
}
