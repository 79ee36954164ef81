using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Target of currency that flies from its counter when the player pays.</summary>
public sealed class SpendCurrencyTarget : Component
{
    public Transform? hudElement;
    public SceneObject? flyingCurrencyParent;

    /// <summary>Template with a <see cref="SimpleFlyToHUDMovementController"/>.</summary>
    public SceneObject? spawnPrefab;

    public event Action? OnReachedTargetEvent;

    /// <summary>Returns false when nothing could be spawned, in which case the arrival event is not raised.</summary>
    public bool SpawnSpentItem()
    {
        if (hudElement == null || spawnPrefab == null || flyingCurrencyParent == null
            || spawnPrefab.GetComponent<SimpleFlyToHUDMovementController>() == null)
            return false;
        var item = spawnPrefab.CopyUnder(flyingCurrencyParent);
        item.Transform.Position = hudElement.Position;
        item.GetComponent<SimpleFlyToHUDMovementController>()!.Init(
            Transform, Transform.Position, 0, (_, _) => InvokeUtils.ProtectedInvoke(OnReachedTargetEvent), null);
        return true;
    }
}
