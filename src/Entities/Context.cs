namespace Marrowick.Entities;

/// <summary>Base class that updates groups after changes; see <see cref="Context{TEntity}"/>.</summary>
public abstract class Context
{
    private readonly Watchers[] m_Watchers;
    private readonly Func<Entity, IEntityHolders> m_Holders;
    private readonly List<Group> m_Groups = [];

    private protected Context(ContextInfo info, Func<Entity, IEntityHolders>? holders)
    {
        Info = info;
        m_Holders = holders ?? (entity => new EntityHolders(entity));
        m_Watchers = new Watchers[info.ComponentNames.Length];
        Array.Fill(m_Watchers, new Watchers([], [], false));
    }

    public ContextInfo Info { get; }

    public override string ToString() => Info.Name;

    /// <summary>Creates the exception for reading or removing a unique component that does not exist.</summary>
    protected MissingComponentException NobodyHas(int index) =>
        new(index, $"No entity of {this} has {Info.ComponentNames[index]}.");

    internal int GroupCount => m_Groups.Count;

    internal int CollectorCount { get; private set; }

    internal IEntityHolders MakeHolders(Entity entity) => m_Holders(entity);

    internal int TakeCollectorNumber() => CollectorCount++;

    internal virtual void Forget(Entity entity)
    {
        // Groups whose matcher only excludes components, or depends on none, may still contain it.
        for (int number = entity.Groups.Next(0); number >= 0; number = entity.Groups.Next(number + 1))
            m_Groups[number].Leave(entity);
    }

    /// <summary>Keeps a group up to date from now on. Groups must be added in order of their numbers.</summary>
    internal void Watch(Group group)
    {
        m_Groups.Add(group);
        foreach (int index in group.Indices)
        {
            ref var watchers = ref m_Watchers[index];
            watchers = new([.. watchers.All, group], watchers.Listening, watchers.LookAtValues || group.LooksAtValues);
        }
    }

    internal void UpdateListening(Group group)
    {
        foreach (int index in group.Indices)
        {
            ref var watchers = ref m_Watchers[index];
            watchers = watchers with { Listening = [.. watchers.All.Where(watcher => watcher.HasListeners)] };
        }
    }

    /// <summary>
    /// Called after a component was added, replaced or removed. Updates all groups before any event is raised, so that
    /// listeners see a consistent state and can make further changes.
    /// </summary>
    internal void OnChanged(Entity entity, int index, IComponent? old, IComponent? now)
    {
        var watchers = m_Watchers[index];
        if (old is null || now is null || watchers.LookAtValues)
        {
            UpdateGroups(watchers.All, entity, index, old, now);
            return;
        }

        // Fast path for the most frequent change: replacing a component, which cannot change membership.
        var groups = watchers.Listening;
        if (groups.Length > 1) RaiseReplaced(groups, entity, index, old, now);
        else if (groups is [var group] && entity.Groups.Contains(group.Number))
            group.RaiseReplaced(entity, index, old, now);
    }

    private static void RaiseReplaced(Group[] groups, Entity entity, int index, IComponent old, IComponent now)
    {
        // Determined in advance, because listeners may remove the entity from groups that were not notified yet.
        Span<bool> isIn = stackalloc bool[groups.Length];
        for (int i = 0; i < groups.Length; i++) isIn[i] = entity.Groups.Contains(groups[i].Number);
        for (int i = 0; i < groups.Length; i++)
            if (isIn[i]) groups[i].RaiseReplaced(entity, index, old, now);
    }

    private static void UpdateGroups(Group[] groups, Entity entity, int index, IComponent? old, IComponent? now)
    {
        bool isReplaced = old is not null && now is not null;
        Span<Move> moves = stackalloc Move[groups.Length];
        for (int i = 0; i < groups.Length; i++) moves[i] = Update(groups[i], entity, isReplaced);
        for (int i = 0; i < groups.Length; i++)
        {
            if ((moves[i] & Move.Leave) != 0) groups[i].RaiseLeft(entity, index, (old ?? now)!);
            if ((moves[i] & Move.Enter) != 0) groups[i].RaiseEntered(entity, index, (now ?? old)!);
        }
    }

    private static Move Update(Group group, Entity entity, bool isReplaced)
    {
        bool wasIn = entity.Groups.Contains(group.Number);
        bool isIn = group.Matches(entity);
        if (wasIn && isIn) return isReplaced ? Move.Leave | Move.Enter : Move.None;
        if (isIn)
        {
            group.Enter(entity);
            return Move.Enter;
        }

        if (!wasIn) return Move.None;
        group.Leave(entity);
        return Move.Leave;
    }

    /// <summary>Changes of a group's membership.</summary>
    [Flags]
    private enum Move : byte
    {
        None = 0,
        Leave = 1,
        Enter = 2,
    }

    /// <summary>Groups that depend on a component, in order of creation. Immutable.</summary>
    private readonly record struct Watchers(Group[] All, Group[] Listening, bool LookAtValues);
}
