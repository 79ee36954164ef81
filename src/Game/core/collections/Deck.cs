namespace Marrowick.Game;

/// <summary>Draws items like cards: each comes up once per cycle, and each cycle is shuffled anew.</summary>
public sealed class Deck<T>
{
    private int m_Index = -1;
    private int m_Length = -1;
    private T[]? m_Cards;

    public Deck() { }

    public Deck(T[]? sourceCards, int copies) => Initialize(sourceCards, copies);

    /// <summary>Number of cards, or -1 before any were set.</summary>
    public int Length => m_Length;

    public void Initialize(T[]? sourceCards, int copies)
    {
        if (sourceCards is null)
        {
            DebugUtils.LogError($"{this}.Initialize: Expected original cards were defined.");
            return;
        }
        m_Length = copies * sourceCards.Length;
        m_Cards = new T[m_Length];
        for (var i = 0; i < m_Length; i++)
            m_Cards[i] = sourceCards[i % sourceCards.Length];
        RandomUtils.Shuffle(m_Cards);
        m_Index = -1;
    }

    /// <summary>Returns the default value when there are no cards.</summary>
    public T? NextCard()
    {
        if (m_Cards is null || m_Cards.Length == 0)
            return default;
        if (++m_Index >= m_Length)
        {
            RandomUtils.Shuffle(m_Cards);
            m_Index = 0;
        }
        return m_Cards[m_Index];
    }

    /// <summary>Adds the card to the end of the current cycle. Returns false when an equal card exists.</summary>
    public bool TryAddOnce(T card)
    {
        var isAdded = ArrayUtils.TryAddOnce(ref m_Cards, card);
        m_Length = m_Cards.Length;
        return isAdded;
    }

    /// <summary>If the card was already drawn in this cycle, the next one is skipped.</summary>
    public bool TryRemoveOne(T card)
    {
        if (m_Cards is null)
            return false;
        var isRemoved = ArrayUtils.Remove(ref m_Cards, card);
        m_Length = m_Cards.Length;
        return isRemoved;
    }

    public override string ToString() =>
        $"{GetType()}(m_Cards={(m_Cards is null ? "null" : $"[{string.Join(", ", m_Cards)}]")} m_Index={m_Index})";
}
