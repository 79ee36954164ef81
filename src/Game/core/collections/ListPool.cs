namespace Marrowick.Game;

/// <summary>Thread-safe pool of empty lists. Return each list exactly once and don't use it afterwards.</summary>
public sealed class ListPool<T>
{
    private readonly Stack<List<T>> m_Lists = new();

    private ListPool() { }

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

    /// <summary>Drops the pooled lists, to free the memory of their capacity.</summary>
    public void Compact()
    {
        lock (m_Lists)
            m_Lists.Clear();
    }
}
