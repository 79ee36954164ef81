using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Game;

/// <summary>Dictionary that also keeps its distinct values in insertion order.</summary>
public sealed class DictionaryList<TKey, TValue> where TKey : notnull
{
    private readonly Dictionary<TKey, TValue> m_Items = [];
    private readonly List<TValue> m_Values = [];

    /// <summary>Includes values that were replaced.</summary>
    public IReadOnlyList<TValue> Values => m_Values;

    public TValue this[TKey key]
    {
        set => Add(key, value);
    }

    public void Add(TKey key, TValue value)
    {
        m_Items[key] = value;
        if (!m_Values.Contains(value))
            m_Values.Add(value);
    }

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => m_Items.TryGetValue(key, out value);

    /// <summary>Removes the value from the list even if another key still has it.</summary>
    public void Remove(TKey key)
    {
        if (m_Items.Remove(key, out var value))
            m_Values.Remove(value);
    }

    public void Clear()
    {
        m_Items.Clear();
        m_Values.Clear();
    }
}
