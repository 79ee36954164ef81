/*
 * When an area appears, updates the visible happiness meters of other guests. Filter passes an
 * area only if some meter would change, and Change toggles the boosts of each one. The difference
 * is then either added to the meter at once or sent along with a projectile, as the area's
 * flingsProjectile says. A source that flung something also gets an animation and, the first time,
 * an explanation in a speech bubble.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies the mood effect of a guest who has just sat down.</summary>
public sealed class BoostVisibleHappinessOnAreaOfEffectSystem : ObservableReactiveSystem<GameEntity>
{
    private const string Explanation = "HelperLiftsMoods";
    private const float ProjectileSpeed = 4.3875f;

    private readonly GameContext m_Context;
    private readonly Group<GameEntity> m_Meters;

    public BoostVisibleHappinessOnAreaOfEffectSystem(Contexts contexts)
        : base(contexts.game)
    {
        m_Context = contexts.game;
        m_Meters = m_Context.GetGroup(GameMatcher.Happiness);
    }

    private static EntityAreaOfEffectBooster Areas => EntityAreaOfEffectBooster.Instance;

    internal static void PoolProjectile(CharacterAbility ability)
    {
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        // Only a negative percent raises the mood and flings projectiles, so other abilities need
        // nothing in the pool.
        if (ability is LowerHappinessAbility happiness && happiness.GetVenueOverride(venueId).percent < 0)
            EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kHappinessAreaBoostProjectilePath, 1);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.AreaOfEffectBoost.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasAreaOfEffectBoost
        && Array.Exists(GetOthers(entity), meter => Areas.TryChangeSourcesAtStation(meter));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var source in entities)
        {
            if (source.hasAreaOfEffectBoost)
                Change(source);
        }
    }

    /// <summary>
    /// Leaves out meters that belong to the source or its party, and hidden ones, which
    /// BoostHappinessOnMeterVisibleSystem checks once they are visible.
    /// </summary>
    private GameEntity[] GetOthers(GameEntity source) => Array.FindAll(
        m_Meters.GetEntities(),
        meter => meter.happiness.isVisible
            && !Areas.FoundEntityInOwnersInChildren(meter, source.id.value, m_Context));

    private void Change(GameEntity source)
    {
        var isFlung = false;
        foreach (var meter in GetOthers(source))
        {
            // The boosts count as applied from here on, even if the projectile is still to be
            // flung. That keeps another system from adding the same difference again.
            var delta = Areas.ToggleChangedSources(meter, BoostEffect.Type.SetHappinessPercent, 0);
            // The difference is 0 if the meter is out of range, or if the new boost does not move
            // the extreme value.
            if (delta == 0)
                continue;
            if (!source.areaOfEffectBoost.flingsProjectile)
            {
                EntityHappinessUtils.Add(meter, delta, m_Context, playAnim: true);
                continue;
            }
            isFlung = true;
            FlingUtils.FlingHappinessAreaProjectile(
                source, meter, delta, AssetInBundle.kHappinessAreaBoostProjectilePath, ProjectileSpeed);
        }
        // The flag makes the animation and the speech bubble happen once per source, however many
        // meters were hit.
        if (!isFlung)
            return;
        CustomerUtils.GetParentCustomer(source, m_Context)
            ?.ReplaceCustomerAnimationOverride(CustomerAnimationOverrideType.FlingHappiness, default);
        if (!SpeechBubbleSystem.HasBeenSaid(Explanation))
            HelperUtils.AddSpeechBubble(m_Context, Explanation);
    }
}
