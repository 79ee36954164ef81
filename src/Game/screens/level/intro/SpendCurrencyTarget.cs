using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the player pays flies from its counter to here.</summary>
public sealed class SpendCurrencyTarget : Component
{
    private const float Seconds = 0.45f;

    public Transform? hudElement;
    public SceneObject? flyingCurrencyParent;
    public SceneObject? spawnPrefab;

    public event Action? OnReachedTargetEvent;

    /// <summary>False when nothing flies, so that nothing will arrive.</summary>
    public bool SpawnSpentItem()
    {
        if (hudElement == null || spawnPrefab == null || flyingCurrencyParent == null)
            return false;
        var item = spawnPrefab.CopyUnder(flyingCurrencyParent);
        var (start, end) = (hudElement.Position, Transform.Position);
        var way = end - start;
        item.Transform.Position = start;
        item.Transform.TweenAlong([start + way / 2 + new Vector3(-way.Y, way.X, 0) / 5, end], Seconds)
            .WithEase(Ease.InSine)
            .OnEnd(() =>
            {
                item.Destroy();
                InvokeUtils.ProtectedInvoke(OnReachedTargetEvent);
            });
        return true;
    }
}
