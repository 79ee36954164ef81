namespace Marrowick.Entities;

/// <summary>A set of small numbers that grows as needed.</summary>
internal struct BitSet()
{
    private ulong[] m_Words = [];

    public readonly bool Contains(int number)
    {
        int word = number >> 6;
        return (uint)word < (uint)m_Words.Length && (m_Words[word] & (1UL << number)) != 0;
    }

    /// <summary>False when it was there already.</summary>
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
}
