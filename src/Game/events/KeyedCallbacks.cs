namespace Marrowick.Game;

/// <summary>Those who wait for the answer to a call. One answer serves all who have asked for the same.</summary>
public sealed class KeyedCallbacks<TKey, TCallback>
    where TKey : notnull
    where TCallback : Delegate
{
    private readonly Dictionary<TKey, List<TCallback>> m_Callbacks = [];

    /// <param name="callback">Null for nobody.</param>
    /// <param name="once">Not again while the same one waits.</param>
    public void Add(TKey key, TCallback? callback, bool once = false)
    {
        if (callback is null)
            return;
        if (!m_Callbacks.TryGetValue(key, out var waiting))
            m_Callbacks.Add(key, waiting = []);
        if (!once || !waiting.Contains(callback))
            waiting.Add(callback);
    }

    /// <summary>In the order in which they have asked. They wait no longer.</summary>
    public IReadOnlyList<TCallback> Take(TKey key) => m_Callbacks.Remove(key, out var waiting) ? waiting : [];

    public void Clear() => m_Callbacks.Clear();
}
