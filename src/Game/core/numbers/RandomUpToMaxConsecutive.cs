namespace Marrowick.Game;

/// <summary>Random indices, with a limit on how often the same one comes in succession.</summary>
public sealed class RandomUpToMaxConsecutive(int maxConsecutive)
{
    private const int None = -1;

    private readonly int m_MaxRepetitions = maxConsecutive - 1;
    private int m_NumRepetitions;
    private int m_LastIndex = None;

    public int GetNextIndex(int numItems)
    {
        var isLastExcluded = m_NumRepetitions >= m_MaxRepetitions && m_LastIndex != None;
        var index = Draw(isLastExcluded ? numItems - 1 : numItems);
        // Skips the excluded index.
        if (isLastExcluded && index >= m_LastIndex && index + 1 < numItems)
            index++;
        m_NumRepetitions = index == m_LastIndex ? m_NumRepetitions + 1 : 0;
        m_LastIndex = index;
        return index;
    }

    private int Draw(int count) => count < 2 ? 0 : RandomUtils.Next(this, count);
}
