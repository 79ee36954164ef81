/*
 * Copies an entity's fill share to its image whenever the share is set, so code such as
 * UpdateInGameLevelStarsSystem only has to replace the component.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class UpdateFillPercentageSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.FillPercentage.Added());

    /// <summary>
    /// Shares above 1 are skipped and not clamped, so 1.2 leaves the image as it was.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasFillPercentage: true, hasImage: true } && entity.fillPercentage.percentage <= 1;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // The component may be there while its image is null.
            if (entity.image.image is var image && image != null)
                image.FillAmount = entity.fillPercentage.percentage;
        }
    }
}
