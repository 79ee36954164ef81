namespace Marrowick.Entities;

/// <summary>
/// A set of components, at most one of each class. Created by a context. After its destruction <see cref="isEnabled"/>
/// stays false.
/// </summary>
public abstract class Entity
{
    private Context? m_Context;
    private Slot[] m_Slots = [];
    private BitSet m_Occupied = new();
    private IEntityHolders? m_Holders;

    /// <summary>Numbers of the groups that contain it.</summary>
    internal BitSet Groups = new();

    /// <summary>Numbers of the collectors that have collected it.</summary>
    internal BitSet Collectors = new();

    public bool isEnabled { get; private set; }

    /// <summary>Unique within the context.</summary>
    public int CreationIndex { get; private set; }

    public bool HasComponent(int index) => m_Slots[index].Component is not null;

    public bool HasComponents(ReadOnlySpan<int> indices)
    {
        foreach (int index in indices)
            if (!HasComponent(index)) return false;
        return true;
    }

    public bool HasAnyComponent(ReadOnlySpan<int> indices)
    {
        foreach (int index in indices)
            if (HasComponent(index)) return true;
        return false;
    }

    public IComponent GetComponent(int index) => m_Slots[index].Component ?? throw Missing(index, "read");

    /// <summary>Returns the indices of its components in ascending order.</summary>
    public int[] GetComponentIndices()
    {
        var indices = new List<int>();
        for (int index = m_Occupied.Next(0); index >= 0; index = m_Occupied.Next(index + 1)) indices.Add(index);
        return [.. indices];
    }

    public void AddComponent(int index, IComponent component)
    {
        if (!isEnabled) throw Destroyed(index, "add");
        if (HasComponent(index))
            throw new ComponentPresentException(index, $"Cannot add {NameOf(index)} to {this}: it has one already.");
        Set(index, component);
    }

    /// <summary>Adds a component or replaces the existing one. Always counts as a change.</summary>
    public void ReplaceComponent(int index, IComponent component)
    {
        if (!isEnabled) throw Destroyed(index, "replace");
        Set(index, component);
    }

    public void RemoveComponent(int index)
    {
        if (!isEnabled) throw Destroyed(index, "remove");
        if (!HasComponent(index)) throw Missing(index, "remove");
        Set(index, null);
    }

    /// <summary>
    /// Removes all components in ascending order, with their events, and disables the entity for good. Continues when
    /// listeners throw, and rethrows their exceptions at the end.
    /// </summary>
    public void Destroy()
    {
        if (!isEnabled) return;
        var failures = new Failures();
        RemoveAllComponents(ref failures);
        // A listener may have destroyed the entity, or added a component that was already passed.
        if (isEnabled)
        {
            isEnabled = false;
            RemoveAllComponents(ref failures);
            m_Context!.Forget(this);
        }

        failures.Throw();
    }

    /// <summary>Records an owner of the entity, for diagnostics only. Each owner can retain it once.</summary>
    public void Retain(object owner) => (m_Holders ??= m_Context!.MakeHolders(this)).Retain(owner);

    public void Release(object owner) => (m_Holders ??= m_Context!.MakeHolders(this)).Release(owner);

    public override string ToString() =>
        $"{m_Context?.Info.Name} {CreationIndex} ({string.Join(", ", GetComponentIndices().Select(NameOf))})";

    internal void Enable(Context context, int creationIndex)
    {
        m_Context = context;
        m_Slots = new Slot[context.Info.ComponentNames.Length];
        m_Occupied = new BitSet(m_Slots.Length);
        Groups = new BitSet(context.GroupCount);
        Collectors = new BitSet(context.CollectorCount);
        CreationIndex = creationIndex;
        isEnabled = true;
    }

    internal bool BelongsTo(Context context) => m_Context == context;

    private void Set(int index, IComponent? component)
    {
        ref var slot = ref m_Slots[index].Component;
        var old = slot;
        slot = component;
        if (old is null) m_Occupied.Add(index);
        else if (component is null) m_Occupied.Remove(index);
        m_Context!.OnChanged(this, index, old, component);
    }

    private void RemoveAllComponents(ref Failures failures)
    {
        for (int index = m_Occupied.Next(0); index >= 0; index = m_Occupied.Next(index + 1))
        {
            try
            {
                Set(index, null);
            }
            catch (Exception error)
            {
                failures.Add(error);
            }
        }
    }

    private string NameOf(int index) => m_Context!.Info.ComponentNames[index];

    private MissingComponentException Missing(int index, string verb) =>
        new(index, $"Cannot {verb} {NameOf(index)} of {this}: it has none.");

    private EntityDestroyedException Destroyed(int index, string verb) =>
        new($"Cannot {verb} component {index} of {this}: it is destroyed.");

    /// <summary>Wrapped in a struct, because storing into an array of references costs a type check.</summary>
    private struct Slot
    {
        public IComponent? Component;
    }
}
