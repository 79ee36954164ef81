namespace Marrowick.Engine;

/// <summary>
/// Bytes of an asset that are only needed now and then. Once they can be read from the bundle again, they are in memory
/// only while something uses them. Can be used from any thread.
/// </summary>
internal sealed class StoredBytes(byte[] bytes)
{
    private readonly Lock m_Lock = new();
    private readonly WeakReference<byte[]> m_Last = new(bytes);
    private byte[]? m_Kept = bytes;
    private Func<byte[]>? m_ReadEntry;

    public int Length { get; } = bytes.Length;

    /// <summary>Throws when the bundle's file was damaged meanwhile.</summary>
    public byte[] Read()
    {
        lock (m_Lock)
        {
            if (m_Kept is not null)
                return m_Kept;
            if (m_Last.TryGetTarget(out var last))
                return last;
            var read = m_ReadEntry!()[^Length..];
            m_Last.SetTarget(read);
            return read;
        }
    }

    /// <param name="readEntry">Reads an entry of a bundle that ends with these bytes.</param>
    public void LetGo(Func<byte[]> readEntry)
    {
        lock (m_Lock)
            (m_Kept, m_ReadEntry) = (null, readEntry);
    }

    /// <summary>Called before the bundle is closed.</summary>
    public void Keep()
    {
        lock (m_Lock)
            m_Kept = Read();
    }
}
