using System.Diagnostics.CodeAnalysis;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The links of a level's entities.</summary>
public abstract class GameEntityLink : LinkUtils<GameEntity>
{
    /// <summary>The object's entity: the one that is given, the one that it has, or a new one.</summary>
    [return: NotNullIfNotNull(nameof(gameObject))]
    public static GameEntity? LinkEntity(SceneObject? gameObject, GameEntity? specificEntityToLink = null) =>
        LinkEntity(Contexts.sharedInstance.game, gameObject, specificEntityToLink);

    public static int[] GetEntityIds(SceneObject?[] gameObjects) =>
        GetEntityIds(gameObjects, Contexts.sharedInstance.game);
}
