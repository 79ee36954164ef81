using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates the areas of guests who walk to their table when they arrive.</summary>
public sealed class AddAreaOfEffectBoostOnCustomerArrivedSystem(Contexts contexts)
    : AddAreaOfEffectBoostToCustomerSystem(contexts)
{
    protected override bool FiltersTriggeringEntity(GameEntity entity) => !entity.hasDestination2D;

    protected override bool FiltersContinuousEffect() => false;

    protected override Trigger<GameEntity> GetTriggerOnEvent() => GameMatcher.Destination2D.Removed();
}
