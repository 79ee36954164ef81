using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Gives each entity of a level its id, before whoever has made it gets it back.</summary>
public static class AddIdListener
{
    /// <summary>The entity with this id; if there is none, a new one, whose id is then written back.</summary>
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
