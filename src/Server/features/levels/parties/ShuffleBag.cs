namespace Marrowick.Server;

/// <summary>Everything in it is drawn once before anything comes again.</summary>
internal sealed class ShuffleBag<T>(IEnumerable<T> content, Random chance)
{
    private readonly T[] m_Content = [.. content];
    private readonly Stack<T> m_Left = [];

    public T Draw()
    {
        if (m_Left.Count == 0)
        {
            chance.Shuffle(m_Content);
            foreach (var item in m_Content)
                m_Left.Push(item);
        }
        return m_Left.Pop();
    }
}
