/*
 * Sets the hidden flag on an entity's hand containers whenever its PlayerOccupyingStation
 * component is added or removed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Hides what the heroine carries while she works at a station.</summary>
public sealed class HidePlayerAvatarHeldItemsSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.PlayerOccupyingStation.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => entity.isEnabled;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            foreach (var hand in ContainerUtils.GetContainers(entity, contexts.game))
            {
                // Reads the present state instead of the kind of change, so one assignment both
                // hides and shows. Hands without a view are skipped.
                if (hand.hasView)
                    hand.isHidden = entity.hasPlayerOccupyingStation;
            }
        }
    }
}
