using Marrowick.Entities;

namespace Marrowick.Game;

public sealed partial class GameContext
{
    private PrimaryIndex<GameEntity, int>? m_Ids;

    /// <summary>Returns null for -1 and for a destroyed entity.</summary>
    public GameEntity? GetEntityWithId(int value) => (m_Ids ??= GetIndex<int>(Contexts.Id)).GetEntity(value);
}
