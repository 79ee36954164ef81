namespace Marrowick.Game;

/// <summary>
/// Empty lists to borrow, from any thread. Whoever takes one gives it back exactly once and forgets it then.
/// </summary>
public sealed class ListPool<T>
{
    private readonly Stack<List<T>> m_Lists = new();

    private ListPool() { }

    /// <summary>The only pool of such lists.</summary>
    public static ListPool<T> SharedInstance { get; } = new();

    public List<T> Take()
    {
        lock (m_Lists)
            return m_Lists.TryPop(out var list) ? list : [];
    }

    public void Return(List<T> list)
    {
        list.Clear();
        lock (m_Lists)
            m_Lists.Push(list);
    }

    /// <summary>Forgets the lists that lie here with all the room they have grown to.</summary>
    public void Compact()
    {
        lock (m_Lists)
            m_Lists.Clear();
    }
}
