namespace Marrowick.Entities;

/// <summary>Interface of a group for the context that updates it; see <see cref="Group{TEntity}"/>.</summary>
public abstract class Group
{
    private protected Group(int number, int[] indices, bool looksAtValues)
    {
        Number = number;
        Indices = indices;
        LooksAtValues = looksAtValues;
    }

    /// <summary>Index in order of creation.</summary>
    internal int Number { get; }

    internal int[] Indices { get; }

    /// <summary>True when replacing a component can change the membership.</summary>
    internal bool LooksAtValues { get; }

    internal abstract bool HasListeners { get; }

    internal abstract bool Matches(Entity entity);
    internal abstract void Enter(Entity entity);
    internal abstract void Leave(Entity entity);
    internal abstract void RaiseEntered(Entity entity, int index, IComponent component);
    internal abstract void RaiseLeft(Entity entity, int index, IComponent component);

    internal void RaiseReplaced(Entity entity, int index, IComponent old, IComponent now)
    {
        RaiseLeft(entity, index, old);
        RaiseEntered(entity, index, now);
    }
}
