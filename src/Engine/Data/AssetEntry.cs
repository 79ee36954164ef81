namespace Marrowick.Engine;

/// <summary>An asset of an open bundle, created on first use.</summary>
internal sealed class AssetEntry
{
    private readonly Func<int, byte[]> m_Read;
    private readonly Func<Stream> m_Open;
    private Lazy<object> m_Decoded;
    private IReadOnlyDictionary<string, EngineObject>? m_Parts;

    /// <param name="read">Reads the content, or only so many bytes of it.</param>
    /// <param name="open">Reads the content for a moment.</param>
    public AssetEntry(AssetAddress address, AssetKind kind, Func<int, byte[]> read, Func<Stream> open)
    {
        Address = address;
        Kind = kind;
        m_Read = read;
        m_Open = open;
        m_Decoded = Undecoded();
    }

    public AssetAddress Address { get; }

    public AssetKind Kind { get; }

    public EngineObject? Asset { get; private set; }

    /// <summary>True after a reported failure; loading is not tried again.</summary>
    public bool HasFailed { get; set; }

    /// <summary>
    /// Decodes the asset, once. Can be called from any thread. Returns null when it is already loaded or damaged;
    /// <see cref="Create"/> then reports the fault.
    /// </summary>
    public object? Prepare()
    {
        if (Asset is not null)
            return null;
        try
        {
            return m_Decoded.Value;
        }
        catch (Exception)
        {
            return null;
        }
    }

    public void Create(DocumentReader reader)
    {
        Asset = Kind.Create(AssetName.LastStep(Address.Name), m_Decoded.Value, reader);
        m_Decoded = Undecoded();
        Kind.BytesOf(Asset)?.ReadFrom(() => m_Read(int.MaxValue)[Kind.HeadLength..]);
        foreach (var texture in Kind.TexturesOf(Asset))
            texture.ReadFrom(m_Open);
    }

    /// <summary>Called before the bundle is closed: what the asset would read from it later stays in memory.</summary>
    public void KeepBytes()
    {
        if (Asset is null)
            return;
        Kind.BytesOf(Asset)?.Keep();
        foreach (var texture in Kind.TexturesOf(Asset))
            texture.KeepPacked();
    }

    public EngineObject? FindPart(string part)
    {
        if (part.Length == 0 || Asset is null)
            return Asset;
        m_Parts ??= Kind.PartsOf(Asset);
        return m_Parts.GetValueOrDefault(part);
    }

    private Lazy<object> Undecoded() => new(() => Kind.Decode(m_Read(Kind.HeadLength), Address.ToString()));
}
