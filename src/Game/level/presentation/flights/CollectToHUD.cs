using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows the positions of a screen's counters and makes rewards fly to them.</summary>
public sealed partial class CollectToHUD : Component
{
    public List<FlyToTarget> flyToTargets = [];

    /// <summary>Returns the collector of the most recent screen.</summary>
    public static CollectToHUD? Find() => GameState.Of<Shared>().Collectors.LastOrDefault();

    public static bool IsFlyToUIRequestLocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.FlyToUILocation);

    public bool GetTargetLocationByType(
        FlyToTargetType targetType, out Transform? targetTransform, out Vector3 targetLocation)
    {
        var target = flyToTargets.Find(target => target.targetType == targetType);
        (targetTransform, targetLocation) = (target?.targetTransform, Vector3.Zero);
        if (targetTransform == null)
            return false;
        targetLocation = targetTransform.Position;
        if (target!.targetIsInCanvas && Runtime.Drawing.MainCamera is var camera && camera != null)
            targetLocation = camera.ScreenToWorld(targetLocation) with { Z = 0 };
        return true;
    }

    /// <summary>Makes loot fly from a location in the venue.</summary>
    /// <param name="onComplete">Called for each piece when it arrives, or at once when none can fly.</param>
    /// <param name="flyToUI">Starts the flights. If null, it is searched on the location and its parent.</param>
    public void SpawnRewards(
        GameContext context, FlyToTargetType flyToTargetType, FlyToUIType flytoUIType, int count,
        GameEntity locationEntity, Action? onComplete, FlyToUIManager? flyToUI = null)
    {
        if (count <= 0)
            return;
        if (flyToUI == null)
            flyToUI = FindEmitter(locationEntity, context);
        if (flyToUI != null && flyToUI.Emit(context, flyToTargetType, flytoUIType, count, onComplete))
            return;
        for (var i = FlyToUIManager.CountPieces(count); i > 0; i--)
            InvokeUtils.ProtectedInvoke(onComplete);
    }

    protected override void Enabled() => GameState.Of<Shared>().Collectors.Add(this);

    protected override void Disabled() => GameState.Of<Shared>().Collectors.Remove(this);

    private static FlyToUIManager? FindEmitter(GameEntity location, GameContext context)
    {
        var anchor = GameEntityLink.GetLinkedGameObject(
            GameNodeUtils.FindFirst(location, context, IsFlyToUIRequestLocation)
            ?? GameNodeUtils.FindFirst(GameNodeUtils.GetParent(location, context), context, IsFlyToUIRequestLocation));
        return anchor == null ? null : anchor.FindBelow<FlyToUIManager>();
    }

    private sealed class Shared
    {
        public readonly List<CollectToHUD> Collectors = [];
    }
}
