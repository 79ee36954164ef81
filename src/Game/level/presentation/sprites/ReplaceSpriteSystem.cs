/*
 * Has the sprite of an entity set from the pool whenever its sprite component is set, provided it
 * also has an asset.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the sprite of an entity when its name changes.</summary>
public sealed class ReplaceSpriteSystem(Contexts contexts) : ReactiveSystem<GameEntity>(contexts.game)
{
    public ISpritePool Pooler
    {
        // Without an assigned pool, the shared one is looked up at each read; assigning null
        // returns to it.
        get => field ?? AssetPooler.Instance;
        set;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Sprite.Added());

    protected override bool Filter(GameEntity entity) => entity.hasSprite && entity.hasAsset;

    protected override void Execute(List<GameEntity> entities)
    {
        foreach (var entity in entities)
            EntitySpriteUtils.SetFromPool(Pooler, entity);
    }
}
