namespace Marrowick.Engine;

/// <summary>
/// Bytes of an asset that are only needed now and then. Those in a bundle are read when they are used, and are in
/// memory as long as something uses them. Can be used from any thread.
/// </summary>
/// <param name="bytes">Null for bytes in a bundle.</param>
internal sealed class StoredBytes(byte[]? bytes = null)
{
    private readonly Lock m_Lock = new();
    private readonly WeakReference<byte[]?> m_Last = new(null);
    private byte[]? m_Kept = bytes;
    private Func<byte[]>? m_Source;

    /// <summary>Throws when the bundle's file is damaged.</summary>
    public byte[] Read()
    {
        lock (m_Lock)
        {
            if (m_Kept is not null)
                return m_Kept;
            if (m_Last.TryGetTarget(out var last))
                return last;
            var read = m_Source!();
            m_Last.SetTarget(read);
            return read;
        }
    }

    public void ReadFrom(Func<byte[]> source) => m_Source = source;

    /// <summary>Called before the bundle is closed.</summary>
    public void Keep()
    {
        lock (m_Lock)
            m_Kept = Read();
    }
}
