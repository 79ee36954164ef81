/*
 * Treats the list of target entities as a single optional target: reading takes the first entry,
 * and writing stores a list of one or removes the component.
 */
namespace Marrowick.Game;

/// <summary>Target of an entity.</summary>
public static class TargetEntityUtils
{
    /// <summary>
    /// An empty list gives null, just like a missing component.
    /// </summary>
    public static GameEntity? GetFirstTargetEntity(GameEntity entity) =>
        entity is { hasTargetEntities: true, targetEntities.refs: [var first, ..] } ? first : null;

    public static void RemoveOrReplaceTargetEntity(GameEntity entity, GameEntity? target)
    {
        if (target is not null)
            entity.ReplaceTargetEntities([target]);
        else if (entity.hasTargetEntities)
            entity.RemoveTargetEntities();
    }
}
