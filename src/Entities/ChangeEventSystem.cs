namespace Marrowick.Entities;

/// <summary>
/// Notifies listeners of entities on which a component was added or replaced since the last frame, passing its current
/// values. Subclasses are generated for components marked <see cref="ChangeEventAttribute"/>.
/// </summary>
/// <param name="context">Context of the entities.</param>
/// <param name="changed">Matches entities with the component.</param>
/// <param name="listening">Matches entities that have listeners.</param>
/// <param name="target">Entities whose changes each listener receives.</param>
public abstract class ChangeEventSystem<TEntity, TListener, TValue>(
    Context<TEntity> context, IMatcher<TEntity> changed, IMatcher<TEntity> listening, ListenerTarget target)
    : ReactiveSystem<TEntity>(context) where TEntity : Entity, new()
{
    // Field initialisers run before the base constructor, which calls GetTrigger.
    private readonly IMatcher<TEntity> m_Changed = changed;
    private readonly IMatcher<TEntity> m_Listening = listening;
    private readonly Group<TEntity>? m_ListeningToAll =
        target == ListenerTarget.Any ? context.GetGroup(listening) : null;

    private readonly List<TListener> m_Listeners = [];

    /// <summary>Range of the copied listeners that belongs to each entity.</summary>
    private readonly List<(int Start, int End)> m_Copied = [];

    protected override Collector<TEntity>? GetTrigger(Context<TEntity> context) => new(context, m_Changed.Added());

    protected override bool Filter(TEntity entity) =>
        m_Changed.Matches(entity) && (m_ListeningToAll is not null || m_Listening.Matches(entity));

    protected override void Execute(List<TEntity> entities)
    {
        try
        {
            // Copies all listeners first, so that one added by another listener is called from the next frame on.
            if (m_ListeningToAll is null)
                foreach (var entity in entities) CopyListeners(entity);
            else
                foreach (var entity in m_ListeningToAll.GetEntities()) CopyListeners(entity);

            for (int i = 0; i < entities.Count; i++)
            {
                // An earlier listener may have removed the component.
                if (!m_Changed.Matches(entities[i])) continue;
                var (start, end) = m_ListeningToAll is null ? m_Copied[i] : (0, m_Listeners.Count);
                Tell(start, end, entities[i]);
            }
        }
        finally
        {
            m_Listeners.Clear();
            m_Copied.Clear();
        }
    }

    protected abstract List<TListener> GetListeners(TEntity entity);

    /// <summary>Reads the argument for the listeners, once per entity.</summary>
    protected abstract TValue Read(TEntity entity);

    protected abstract void Tell(TListener listener, TEntity entity, TValue value);

    private void CopyListeners(TEntity entity)
    {
        int start = m_Listeners.Count;
        m_Listeners.AddRange(GetListeners(entity));
        m_Copied.Add((start, m_Listeners.Count));
    }

    private void Tell(int start, int end, TEntity entity)
    {
        var value = Read(entity);
        for (int i = start; i < end; i++)
        {
            try
            {
                Tell(m_Listeners[i], entity, value);
            }
            catch (Exception error) when (NearestErrorHandler is not null)
            {
                NearestErrorHandler!(this, error);
            }
        }
    }
}
