namespace Marrowick.Entities;

/// <summary>
/// Gathers the entities that entered or left groups, each once, in order of their first change, until they are
/// taken. Destroyed ones stay. Active from the start.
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

    /// <summary>The collected entities, in order.</summary>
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

    /// <summary>Stops gathering and lets go of what was gathered.</summary>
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

    /// <summary>Hands over what was gathered for an empty list, and gathers into that one from now on.</summary>
    internal List<TEntity> Exchange(List<TEntity> empty)
    {
        var taken = m_Entities;
        foreach (var entity in taken) entity.Collectors.Remove(m_Number);
        m_Entities = empty;
        return taken;
    }

    /// <summary>Gathers members of the groups it waits for, if they were created since.</summary>
    internal void CollectMembers(int firstCreationIndex)
    {
        foreach (var (group, change) in m_Sources)
        {
            if (change == GroupChange.Removed) continue;
            foreach (var entity in group.GetEntities())
                if (entity.CreationIndex >= firstCreationIndex) Collect(entity);
        }
    }

    private void Collect(TEntity entity)
    {
        if (entity.Collectors.Add(m_Number)) m_Entities.Add(entity);
    }
}
