namespace Marrowick.Entities;

/// <summary>
/// Collects entities that enter or leave groups, each once, in order of their first change, until they are taken.
/// Includes entities that have since been destroyed. Active by default.
/// </summary>
public sealed class Collector<TEntity> where TEntity : Entity, new()
{
    private readonly (Group<TEntity> Group, GroupChange Change)[] m_Sources;
    private readonly Action<Group<TEntity>, TEntity, int, IComponent> m_Collect;
    private readonly int m_Number;
    private List<TEntity> m_Entities = [];
    private bool m_IsActive;

    public Collector(Context<TEntity> context, params Trigger<TEntity>[] triggers)
    {
        m_Sources = Array.ConvertAll(triggers, trigger => (context.GetGroup(trigger.Matcher), trigger.Change));
        m_Collect = (_, entity, _, _) => Collect(entity);
        m_Number = context.TakeCollectorNumber();
        Activate();
    }

    public int Count => m_Entities.Count;

    /// <summary>In order of their first change.</summary>
    public IReadOnlyList<TEntity> Entities => m_Entities;

    public void Activate()
    {
        if (m_IsActive) return;
        m_IsActive = true;
        foreach (var (group, change) in m_Sources)
        {
            if (change != GroupChange.Removed) group.Entered += m_Collect;
            if (change != GroupChange.Added) group.Left += m_Collect;
        }
    }

    /// <summary>Stops collecting and clears the collected entities.</summary>
    public void Deactivate()
    {
        if (!m_IsActive) return;
        m_IsActive = false;
        foreach (var (group, _) in m_Sources)
        {
            group.Entered -= m_Collect;
            group.Left -= m_Collect;
        }

        Clear();
    }

    public void Clear()
    {
        foreach (var entity in m_Entities) entity.Collectors.Remove(m_Number);
        m_Entities.Clear();
    }

    /// <summary>Returns the collected entities, and continues with the given empty list.</summary>
    internal List<TEntity> Exchange(List<TEntity> empty)
    {
        var taken = m_Entities;
        foreach (var entity in taken) entity.Collectors.Remove(m_Number);
        m_Entities = empty;
        return taken;
    }

    private void Collect(TEntity entity)
    {
        if (entity.Collectors.Add(m_Number)) m_Entities.Add(entity);
    }
}
