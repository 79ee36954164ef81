using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Updates an entity's renderer to the sprite named by its components.</summary>
public static class EntitySpriteUtils
{
    public static void SetFromPool(ISpritePool pool, GameEntity entity)
    {
        if (!entity.hasAsset || !entity.hasSprite || entity.sprite.name is not { Length: > 0 } name)
            return;
        var renderer = entity.sprite.renderer;
        if (renderer == null)
        {
            DebugUtils.LogError($"EntitySprite.SetFromPool: Expected a sprite renderer on the entity {entity}");
            return;
        }
        var sprite = pool.GetSprite(entity.asset.bundleName ?? "", name);
        if (sprite == null || sprite == renderer.Sprite)
            return;
        renderer.Sprite = sprite;
        // Components that fit sprites into their place listen for this change.
        entity.ReplaceSprite(name, renderer);
    }

    /// <summary>Changes the sprite at the end of the frame.</summary>
    public static void ReplaceName(GameEntity entity, string bundleName, string spriteName)
    {
        if (GetSpriteComponent(entity) is not { } sprite)
            return;
        entity.ReplaceSprite(spriteName, sprite.renderer);
        entity.ReplaceAsset(bundleName, spriteName);
    }

    /// <summary>Adds the component if it is missing and the object has a renderer.</summary>
    public static SpriteComponent? GetSpriteComponent(GameEntity entity)
    {
        if (entity.hasSprite)
            return entity.sprite;
        var renderer = GameEntityLink.GetLinkedMonoBehaviour<SpriteRenderer>(entity);
        if (renderer == null)
            return null;
        entity.AddSprite("", renderer);
        return entity.sprite;
    }
}
