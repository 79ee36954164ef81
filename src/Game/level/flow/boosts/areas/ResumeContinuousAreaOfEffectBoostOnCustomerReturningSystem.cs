using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Restores the continuous effects of guests who return from an activity.</summary>
public sealed class ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem(Contexts contexts)
    : AddAreaOfEffectBoostToCustomerSystem(contexts)
{
    protected override bool FiltersTriggeringEntity(GameEntity entity) => entity.hasLocationEntity;

    protected override bool FiltersContinuousEffect() => true;

    protected override Trigger<GameEntity> GetTriggerOnEvent() => GameMatcher.CustomerState.Added();
}
