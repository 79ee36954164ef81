namespace Marrowick.Server;

/// <summary>Random order in which every entry is drawn once before any repeats.</summary>
internal sealed class ShuffleBag<T>(IEnumerable<T> content, Random chance)
{
    private readonly T[] m_Content = [.. content];
    private readonly List<T> m_Left = [];

    public bool IsEmpty => m_Content.Length == 0;

    /// <summary>Draws a suitable entry and keeps the others for later. If none is suitable, draws any.</summary>
    public T Draw(Func<T, bool> suits)
    {
        var place = m_Left.FindLastIndex(item => suits(item));
        if (place < 0)
        {
            chance.Shuffle(m_Content);
            m_Left.InsertRange(0, m_Content);
            place = Math.Max(m_Left.FindLastIndex(item => suits(item)), 0);
        }
        var drawn = m_Left[place];
        m_Left.RemoveAt(place);
        return drawn;
    }
}
