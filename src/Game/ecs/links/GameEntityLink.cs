using System.Diagnostics.CodeAnalysis;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Links scene objects to entities of the level.</summary>
public abstract class GameEntityLink : LinkUtils<GameEntity>
{
    /// <summary>Links the object to the given entity, or else returns its existing or a new one.</summary>
    [return: NotNullIfNotNull(nameof(gameObject))]
    public static GameEntity? LinkEntity(SceneObject? gameObject, GameEntity? specificEntityToLink = null) =>
        LinkEntity(Contexts.sharedInstance.game, gameObject, specificEntityToLink);

    public static int[] GetEntityIds(SceneObject?[] gameObjects) =>
        GetEntityIds(gameObjects, Contexts.sharedInstance.game);
}
