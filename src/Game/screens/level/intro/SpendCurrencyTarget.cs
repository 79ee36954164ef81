using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the player pays flies from its counter to here.</summary>
public sealed class SpendCurrencyTarget : Component
{
    public Transform? hudElement;
    public SceneObject? flyingCurrencyParent;

    /// <summary>A template with a <see cref="SimpleFlyToHUDMovementController"/>.</summary>
    public SceneObject? spawnPrefab;

    public event Action? OnReachedTargetEvent;

    /// <summary>False when nothing flies, so that nothing will arrive.</summary>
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
