namespace Marrowick.Entities;

/// <summary>Tells groups of changes; see <see cref="Context{TEntity}"/>.</summary>
public abstract class Context
{
    private readonly Watchers[] m_Watchers;
    private readonly Func<Entity, IEntityHolders> m_Holders;
    private int m_CollectorCount;

    private protected Context(ContextInfo info, Func<Entity, IEntityHolders>? holders)
    {
        Info = info;
        m_Holders = holders ?? (entity => new EntityHolders(entity));
        m_Watchers = new Watchers[info.ComponentNames.Length];
        Array.Fill(m_Watchers, new Watchers([], [], false));
    }

    public ContextInfo Info { get; }

    public override string ToString() => Info.Name;

    internal IEntityHolders MakeHolders(Entity entity) => m_Holders(entity);

    internal int TakeCollectorNumber() => m_CollectorCount++;

    internal abstract void Forget(Entity entity);

    internal void Watch(Group group)
    {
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
    /// Called when the slot is written. First all groups are brought up to date, then they raise their events, so
    /// that listeners see them as they are and may make further changes at once.
    /// </summary>
    internal void OnChanged(Entity entity, int index, IComponent? old, IComponent? now)
    {
        var watchers = m_Watchers[index];
        bool isReplaced = old is not null && now is not null;
        if (isReplaced && !watchers.LookAtValues)
        {
            // Nobody can enter or leave.
            foreach (var group in watchers.Listening)
            {
                if (!entity.Groups.Contains(group.Number)) continue;
                group.RaiseLeft(entity, index, old!);
                group.RaiseEntered(entity, index, now!);
            }

            return;
        }

        Span<Move> moves = stackalloc Move[watchers.All.Length];
        for (int i = 0; i < moves.Length; i++) moves[i] = Update(watchers.All[i], entity, isReplaced);
        for (int i = 0; i < moves.Length; i++)
        {
            if ((moves[i] & Move.Leave) != 0) watchers.All[i].RaiseLeft(entity, index, (old ?? now)!);
            if ((moves[i] & Move.Enter) != 0) watchers.All[i].RaiseEntered(entity, index, (now ?? old)!);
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

    /// <summary>What a group tells of a change.</summary>
    [Flags]
    private enum Move : byte
    {
        None = 0,
        Leave = 1,
        Enter = 2,
    }

    /// <summary>The groups that a component kind matters to, in order of creation. Never changed in place.</summary>
    private readonly record struct Watchers(Group[] All, Group[] Listening, bool LookAtValues);
}
