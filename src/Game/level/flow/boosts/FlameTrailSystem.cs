/*
 * Drops short-lived flame entities along the path of entities that have a FlameTrail component,
 * which PathSpeedBoostSystem adds above normal speed and removes otherwise. Each movement reaches
 * Execute, which adds its length to the distance stored in that component and spawns a flame for
 * every full Distance. The remainder is stored again, so the spacing does not depend on the frame
 * rate alone. PoolFlameTrails requests the flame assets in advance.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Leaves a trail of flames behind characters who run faster than usual.</summary>
public sealed class FlameTrailSystem : ObservableReactiveSystem<GameEntity>
{
    private const float Distance = 0.35f;
    private const float Seconds = 0.2f;
    /// <summary>
    /// Compared with the squared length, so movements shorter than 0.01 are ignored.
    /// </summary>
    private const float MinStep = 0.0001f;
    private const string Sound = "event:/sfx/general_gameplay/pimsy_fast_flames";

    private static readonly string[] s_BreadcrumbAnimations = ["fire_1", "fire_2", "fire_3"];
    private static readonly Vector3 s_BreadcrumbOffset = new(0, 0, -0.01f);

    private readonly GameContext m_Context;

    public FlameTrailSystem(Contexts contexts)
        : base(contexts.game)
    {
        m_Context = contexts.game;
    }

    /// <param name="delta">Movement in this frame.</param>
    /// <param name="carried">Distance since the last flame at the start of the frame.</param>
    /// <returns>Distance since the last flame at the end of the frame.</returns>
    internal float TryInterpolateBreadcrumbs(Vector2 delta, float carried, SceneObject? dropper, AssetPath asset)
    {
        var length = delta.Length();
        // With 0.2 carried and a step of 0.1 the sum 0.3 leaves no flame. A further step of 0.1
        // makes 0.4, which leaves one and carries 0.05 on.
        var way = length + carried;
        if (dropper == null)
            return way;
        // The offset points back from the current position to where this frame's movement began,
        // and shrinks by 0.35 per flame. A long step thus gets several flames spread along it
        // instead of a heap at its end.
        for (var offset = delta; way >= Distance; way -= Distance)
        {
            TrySpawnBreadcrumb(dropper.Transform.Position - new Vector3(offset, 0), asset);
            // Length cannot be 0 for entities that come through Filter, which demands a minimum
            // movement.
            offset -= delta * (Distance / length);
        }
        return way;
    }

    internal static void PoolFlameTrails(int minClones)
    {
        var boosts = PlayerDataController.Instance.BoostConsumer.ActiveItems;
        // The normal trail is requested only when a speed boost is active, the Brisko trail
        // whenever the meter is unlocked, because the mode may then begin during play.
        if (Boost.HasEffect(boosts, BoostEffect.Type.PimsyPathSpeedPercentModifier))
            EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kFlameTrailPath, minClones);
        if (FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter))
            EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kFlameTrailBriskoPath, minClones);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Path2DMotion.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasFlameTrail: true, hasPath2DMotion: true }
        && entity.path2DMotion.deltaPosition.LengthSquared() >= MinStep && GameEntityLink.HasViewObject(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var asset = BriskoModeUtils.IsFrenzyEnabled ? AssetInBundle.kFlameTrailBriskoPath : AssetInBundle.kFlameTrailPath;
        foreach (var entity in entities)
        {
            var runner = GameEntityLink.GetLinkedGameObject(entity);
            entity.ReplaceFlameTrail(TryInterpolateBreadcrumbs(
                entity.path2DMotion.deltaPosition, entity.flameTrail.distanceFromLastBreadcrumb, runner, asset));
            // Heard once as a movement starts, not for each flame.
            if (entity.path2DMotion.starting)
                AudioManager.Instance.PlaySound(Sound, obj: runner);
        }
    }

    private void TrySpawnBreadcrumb(Vector3 position, AssetPath asset)
    {
        var flame = m_Context.CreateEntity();
        var view = EntityAssetPoolerUtils.View(flame, asset);
        // Without a view the entity would be an invisible leftover, so it is destroyed at once.
        if (view == null)
        {
            flame.Destroy();
            return;
        }
        flame.AddDelayedDestroy(Seconds);
        view.Transform.Position = position + s_BreadcrumbOffset;
        var player = view.FindBelow<FlashAnimController>();
        if (player != null)
            player.Play(s_BreadcrumbAnimations[AudioUtils.Chance.Range(0, s_BreadcrumbAnimations.Length)]);
    }
}
