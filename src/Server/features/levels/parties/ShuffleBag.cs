namespace Marrowick.Server;

/// <summary>Everything in it is drawn once before anything comes again.</summary>
internal sealed class ShuffleBag<T>(IEnumerable<T> content, Random chance)
{
    private readonly T[] m_Content = [.. content];
    private readonly List<T> m_Left = [];

    public bool IsEmpty => m_Content.Length == 0;

    /// <summary>What does not suit now stays for later. When nothing suits, anything comes.</summary>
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
