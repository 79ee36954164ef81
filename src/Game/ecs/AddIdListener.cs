using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Assigns an id to each new entity of a level as soon as it is created.</summary>
public static class AddIdListener
{
    /// <summary>Returns the entity with this id. If there is none, creates one and writes its id back.</summary>
    public static GameEntity GetOrCreateEntity(GameContext context, ref int entityId)
    {
        var entity = context.GetEntityWithId(entityId) ?? context.CreateEntity();
        entityId = entity.id.value;
        return entity;
    }

    internal static void Register(GameContext context) => context.EntityCreated += AddIdToGameEntity;

    private static void AddIdToGameEntity(Context<GameEntity> context, GameEntity entity) =>
        entity.ReplaceId(entity.CreationIndex);
}
