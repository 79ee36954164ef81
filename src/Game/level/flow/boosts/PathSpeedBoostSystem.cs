/*
 * Turns active boosts into a speed multiplier and adjusts everything that follows from it: flame
 * trail, aura sounds and animation speed. UpdateSpeed works out the multiplier and SetSpeed
 * applies it if it differs from the present one. This runs when boosts change and again when a
 * tutorial finishes, since the multiplier is held at 1 during tutorials.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sets the heroine's speed according to her boosts. Only the strongest one counts.</summary>
public sealed class PathSpeedBoostSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private const float Normal = 1;
    private const string AuraSound = "event:/sfx/general_gameplay/slow_pimsy_aura_";

    private readonly Group<GameEntity> m_Boosted = contexts.game.GetGroup(GameMatcher.ActiveBoosts);
    private readonly Group<GameEntity> m_Frenzied = contexts.game.GetGroup(GameMatcher.FrenzyBoost);

    public void Initialize() => GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);

    /// <summary>
    /// Must mirror Initialize, or the observer would outlive the level.
    /// </summary>
    public void TearDown() => GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ActiveBoosts.AddedOrRemoved(), GameMatcher.FrenzyBoost.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => entity.isEnabled;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        entities.ForEach(UpdateSpeed);
    }

    /// <summary>
    /// Values are percentages around 100. Of 130 and 60 the latter lies further from 100, so the
    /// speed becomes 0.6.
    /// </summary>
    private static void UpdateSpeed(GameEntity entity) => SetSpeed(
        entity,
        entity.hasActiveBoosts && !TutorialManager.Instance.InTutorialMode
            ? EntityBoostUtils.GetExtremeValue(
                entity.activeBoosts.active, BoostEffect.Type.PimsyPathSpeedPercentModifier, 100) / 100f
            : Normal);

    private static void SetSpeed(GameEntity entity, float speed)
    {
        var previous = entity.hasPathSpeedMultiplier ? entity.pathSpeedMultiplier.mult : Normal;
        // An unchanged speed must stop here, because going on would reset the distance stored in
        // the flame trail.
        if (MathUtils.Approximately(speed, previous))
            return;
        entity.ReplacePathSpeedMultiplier(speed);
        if (speed > Normal)
            entity.ReplaceFlameTrail(0);
        else if (entity.hasFlameTrail)
            entity.RemoveFlameTrail();
        // The sounds mark only the crossing of normal speed: 1 to 0.6 plays the start, 0.6 to 1.5
        // the end, and 0.6 to 0.8 nothing.
        var (wasSlow, isSlow) = (previous < Normal, speed < Normal);
        if (wasSlow != isSlow)
            AudioManager.Instance.PlaySound(
                AuraSound + (isSlow ? "start" : "end"), obj: GameEntityLink.GetLinkedGameObject(entity));
        // Animations slow down with the runner but do not speed up: 0.6 stays 0.6, while 1.5
        // becomes 1.
        EntityAnimatorUtils.SetAnimationTimeScale(entity, Math.Clamp(speed, 0, Normal));
    }

    /// <summary>Updates the speed after a tutorial, during which boosts are ignored.</summary>
    private void OnTutorialFinished(GameEvent _)
    {
        if (!SceneManager.Instance.GameplayInProgress)
            return;
        // The union visits an entity that is in both groups only once.
        foreach (var entity in m_Boosted.GetEntities().Union(m_Frenzied.GetEntities()))
            UpdateSpeed(entity);
    }
}
