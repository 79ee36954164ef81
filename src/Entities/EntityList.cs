namespace Marrowick.Entities;

/// <summary>
/// Entities in the order in which they were added. Their creation indices are stored in a separate array, where a
/// search is much faster.
/// </summary>
internal sealed class EntityList<TEntity> where TEntity : Entity
{
    private TEntity?[] m_Entities = [];
    private int[] m_Numbers = [];
    private TEntity[]? m_Snapshot = [];

    public int Count { get; private set; }

    public TEntity? First => Count == 0 ? null : m_Entities[0];

    public void Add(TEntity entity)
    {
        if (Count == m_Entities.Length)
        {
            int capacity = Math.Max(4, 2 * Count);
            Array.Resize(ref m_Entities, capacity);
            Array.Resize(ref m_Numbers, capacity);
        }

        m_Entities[Count] = entity;
        m_Numbers[Count++] = entity.CreationIndex;
        m_Snapshot = null;
    }

    public void Remove(TEntity entity)
    {
        int place = m_Numbers.AsSpan(0, Count).IndexOf(entity.CreationIndex);
        int following = --Count - place;
        Array.Copy(m_Entities, place + 1, m_Entities, place, following);
        Array.Copy(m_Numbers, place + 1, m_Numbers, place, following);
        m_Entities[Count] = null;
        m_Snapshot = null;
    }

    /// <summary>Returns an array that later changes do not affect. It is reused until the next change.</summary>
    public TEntity[] GetSnapshot() => m_Snapshot ??= m_Entities.AsSpan(0, Count).ToArray()!;
}
