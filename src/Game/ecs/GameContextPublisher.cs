namespace Marrowick.Game;

/// <summary>Entity owned by a single view. It is destroyed with the level and recreated when next needed.</summary>
public sealed class GameContextPublisher(GameContext context)
{
    private int m_PublisherId = -1;

    public GameContext Context { get; } = context;

    public int PublisherId
    {
        set => m_PublisherId = value;
    }

    public GameEntity GetOrCreate() => AddIdListener.GetOrCreateEntity(Context, ref m_PublisherId);

    public GameEntity? Get() => Context.GetEntityWithId(m_PublisherId);
}
