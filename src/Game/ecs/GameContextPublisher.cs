namespace Marrowick.Game;

/// <summary>
/// An entity that belongs to one view. It ends with the level, and is made again when it is next needed.
/// </summary>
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
