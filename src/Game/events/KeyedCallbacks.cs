namespace Marrowick.Game;

/// <summary>Callbacks that wait for the response to a request, by its key. One response serves all of them.</summary>
public sealed class KeyedCallbacks<TKey, TCallback>
    where TKey : notnull
    where TCallback : Delegate
{
    private readonly Dictionary<TKey, List<TCallback>> m_Callbacks = [];

    /// <param name="callback">Ignored when null.</param>
    /// <param name="once">Skips a callback that is already waiting.</param>
    public void Add(TKey key, TCallback? callback, bool once = false)
    {
        if (callback is null)
            return;
        if (!m_Callbacks.TryGetValue(key, out var waiting))
            m_Callbacks.Add(key, waiting = []);
        if (!once || !waiting.Contains(callback))
            waiting.Add(callback);
    }

    /// <summary>Removes and returns the callbacks of a key in the order in which they were added.</summary>
    public IReadOnlyList<TCallback> Take(TKey key) => m_Callbacks.Remove(key, out var waiting) ? waiting : [];

    public void Clear() => m_Callbacks.Clear();
}
