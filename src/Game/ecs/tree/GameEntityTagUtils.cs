/*
 * Treats a null entity, missing component or null array as untagged.
 */
namespace Marrowick.Game;

public static class GameEntityTagUtils
{
    public static bool HasTag(GameEntity? entity, GameEntityTag tag) =>
        entity is { hasGameEntityTags: true } && Array.IndexOf(entity.gameEntityTags.tags ?? [], tag) >= 0;
}
