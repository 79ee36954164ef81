using Marrowick.Entities;

namespace Marrowick.Game;

public sealed partial class GameContext
{
    private PrimaryIndex<GameEntity, int>? m_Ids;

    /// <summary>None for −1, and for an entity that is gone.</summary>
    public GameEntity? GetEntityWithId(int value) => (m_Ids ??= GetIndex<int>(Contexts.Id)).GetEntity(value);
}
