/*
 * Lets the base class react when a guest gains a LocationEntity; as FiltersContinuousEffect is
 * false, one-time and lasting effects both count.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates the areas of guests who are seated directly.</summary>
public sealed class AddAreaOfEffectBoostOnCustomerOccupyingSystem(Contexts contexts)
    : AddAreaOfEffectBoostToCustomerSystem(contexts)
{
    protected override bool FiltersTriggeringEntity(GameEntity entity) => entity.hasLocationEntity;

    protected override bool FiltersContinuousEffect() => false;

    protected override Trigger<GameEntity> GetTriggerOnEvent() => GameMatcher.LocationEntity.Added();
}
