using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Once more when he comes back from an activity. What acts only once has done so.</summary>
public sealed class ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem(Contexts contexts)
    : AddAreaOfEffectBoostToCustomerSystem(contexts)
{
    protected override bool FiltersTriggeringEntity(GameEntity entity) => entity.hasLocationEntity;

    protected override bool FiltersContinuousEffect() => true;

    protected override Trigger<GameEntity> GetTriggerOnEvent() => GameMatcher.CustomerState.Added();
}
