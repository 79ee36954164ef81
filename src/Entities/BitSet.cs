using System.Numerics;

namespace Marrowick.Entities;

/// <summary>A growing set of small integers. Passing the upper limit avoids reallocations.</summary>
internal struct BitSet()
{
    private ulong[] m_Words = [];

    public BitSet(int limit) : this() => m_Words = new ulong[(limit + 63) >> 6];

    public readonly bool Contains(int number)
    {
        int word = number >> 6;
        return (uint)word < (uint)m_Words.Length && (m_Words[word] & (1UL << number)) != 0;
    }

    /// <summary>Returns false when the number was already included.</summary>
    public bool Add(int number)
    {
        int word = number >> 6;
        if (word >= m_Words.Length) Array.Resize(ref m_Words, word + 1);
        ulong bit = 1UL << number;
        if ((m_Words[word] & bit) != 0) return false;
        m_Words[word] |= bit;
        return true;
    }

    public readonly void Remove(int number)
    {
        int word = number >> 6;
        if (word < m_Words.Length) m_Words[word] &= ~(1UL << number);
    }

    /// <summary>Returns the lowest number in the set that is not less than the given one, or -1.</summary>
    public readonly int Next(int from)
    {
        ulong lower = (1UL << from) - 1;
        for (int word = from >> 6; word < m_Words.Length; word++)
        {
            ulong rest = m_Words[word] & ~lower;
            if (rest != 0) return (word << 6) + BitOperations.TrailingZeroCount(rest);
            lower = 0;
        }

        return -1;
    }
}
