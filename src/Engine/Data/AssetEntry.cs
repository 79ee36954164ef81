namespace Marrowick.Engine;

/// <summary>An asset of an open bundle, made on first use.</summary>
internal sealed class AssetEntry
{
    private readonly Func<byte[]> m_Read;
    private Lazy<object> m_Decoded;
    private IReadOnlyDictionary<string, EngineObject>? m_Parts;

    public AssetEntry(AssetAddress address, AssetKind kind, Func<byte[]> read)
    {
        Address = address;
        Kind = kind;
        m_Read = read;
        m_Decoded = Undecoded();
    }

    public AssetAddress Address { get; }

    public AssetKind Kind { get; }

    public EngineObject? Asset { get; private set; }

    /// <summary>Its fault was reported; it is not tried again.</summary>
    public bool HasFailed { get; set; }

    /// <summary>
    /// From any thread; the work is done once. Null for one that is there already, and for a damaged one:
    /// <see cref="Create"/> tells its fault.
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
    }

    public EngineObject? FindPart(string part)
    {
        if (part.Length == 0 || Asset is null)
            return Asset;
        m_Parts ??= Kind.PartsOf(Asset);
        return m_Parts.GetValueOrDefault(part);
    }

    private Lazy<object> Undecoded() => new(() => Kind.Decode(m_Read(), Address.ToString()));
}
