namespace Marrowick.Entities;

/// <summary>
/// Processes the entities that have changed since its last execution. Changes by earlier systems are processed in the
/// same frame, its own and those of later systems in the next.
/// </summary>
public abstract class ReactiveSystem<TEntity> : SwitchableSystem, IExecuteSystem where TEntity : Entity, new()
{
    private readonly Collector<TEntity>? m_Collector;
    private readonly List<TEntity> m_Accepted = [];
    private List<TEntity> m_Spare = [];

    /// <summary>Calls <see cref="GetTrigger"/> before the constructors of subclasses run.</summary>
    protected ReactiveSystem(Context<TEntity> context) => m_Collector = GetTrigger(context);

    /// <summary>
    /// True to keep what it has collected while it is inactive, and to go on collecting, so that nothing gets lost.
    /// </summary>
    protected virtual bool CollectsWhileInactive => false;

    public override void Activate() => m_Collector?.Activate();

    public override void Deactivate()
    {
        if (!CollectsWhileInactive) m_Collector?.Deactivate();
    }

    public void Execute()
    {
        if (m_Collector is null || m_Collector.Count == 0) return;
        // Cleared before the filter runs, because a filter may cause an entity to be collected again for the next
        // frame.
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

    /// <summary>
    /// Returns what to collect, or null for a system that never runs. Called before the subclass is initialised, so use
    /// only the argument.
    /// </summary>
    protected abstract Collector<TEntity>? GetTrigger(Context<TEntity> context);

    /// <summary>Called once for each collected entity, which may have lost its components or been destroyed.</summary>
    protected abstract bool Filter(TEntity entity);

    /// <summary>
    /// Called with the accepted entities, unless there are none. The list is valid during the call only.
    /// </summary>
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
