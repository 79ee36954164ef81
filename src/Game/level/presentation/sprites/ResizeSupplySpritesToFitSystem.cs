/*
 * Fits the sprite of a supply into a fixed box each time its sprite component is set, then fits
 * the stickers that belong to it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Scales sprites of supplies to fit the same box.</summary>
public sealed class ResizeSupplySpritesToFitSystem(Contexts contexts) : ReactiveSystem<GameEntity>(contexts.game)
{
    public const float Width = 1.5f;
    public const float Height = 1.4f;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Sprite.Added());

    /// <summary>
    /// Only the sprite triggers this, so the supply must be present by the time the change is
    /// processed.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.hasSprite && entity.hasSupply;

    protected override void Execute(List<GameEntity> entities)
    {
        foreach (var entity in entities)
        {
            SpriteUtils.FitSize(entity.sprite.renderer, Width, Height);
            SupplySpriteComposerUtils.FitStickers(entity, contexts.game);
        }
    }
}
