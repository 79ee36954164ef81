namespace Marrowick.Entities;

/// <summary>
/// Works once a frame on the entities that changed since its last turn. It sees changes by earlier systems in the
/// same frame; later ones' and its own in the next.
/// </summary>
public abstract class ReactiveSystem<TEntity> : SwitchableSystem, IExecuteSystem where TEntity : Entity, new()
{
    private readonly Context<TEntity> m_Context;
    private readonly Collector<TEntity>? m_Collector;
    private readonly List<TEntity> m_Accepted = [];
    private List<TEntity> m_Spare = [];
    private int? m_InactiveSince;

    /// <summary>Asks for the trigger at once, before the constructors of derived classes run.</summary>
    protected ReactiveSystem(Context<TEntity> context)
    {
        m_Context = context;
        m_Collector = GetTrigger(context);
    }

    /// <summary>
    /// Whether activation takes up members of the groups it waits for that were created while it was inactive.
    /// </summary>
    protected virtual bool TakesUpWaiting => false;

    public override void Activate()
    {
        m_Collector?.Activate();
        if (TakesUpWaiting && m_InactiveSince is { } since) m_Collector?.CollectMembers(since);
        m_InactiveSince = null;
    }

    public override void Deactivate()
    {
        m_Collector?.Deactivate();
        m_InactiveSince ??= m_Context.NextCreationIndex;
    }

    public void Execute()
    {
        if (m_Collector is null || m_Collector.Count == 0) return;
        // Emptied before the filter is asked, because a filter may have an entity collected again for the next frame.
        var collected = m_Collector.Exchange(m_Spare);
        try
        {
            foreach (var entity in collected)
                if (Accepts(entity)) m_Accepted.Add(entity);
            if (m_Accepted.Count > 0) Execute(m_Accepted);
        }
        finally
        {
            m_Accepted.Clear();
            collected.Clear();
            m_Spare = collected;
        }
    }

    /// <summary>What to collect; none for a system that never runs. Only the argument can be relied on.</summary>
    protected abstract Collector<TEntity>? GetTrigger(Context<TEntity> context);

    /// <summary>Asked once for each collected entity, which may have lost its components or be destroyed.</summary>
    protected abstract bool Filter(TEntity entity);

    /// <summary>Called with the accepted entities, if any. The list is valid during the call only.</summary>
    protected abstract void Execute(List<TEntity> entities);

    private bool Accepts(TEntity entity)
    {
        try
        {
            return Filter(entity);
        }
        catch (Exception error) when (NearestErrorHandler is not null)
        {
            NearestErrorHandler!(this, error);
            return false;
        }
    }
}
