namespace Marrowick.Engine;

/// <summary>A set of object layers, one bit for each.</summary>
public record struct LayerMask
{
    public uint Bits;

    public LayerMask(uint bits) => Bits = bits;

    public static LayerMask Everything => new(uint.MaxValue);

    /// <summary>All layers except "Ignore Raycast".</summary>
    public static LayerMask Touchable { get; } = new(~Of("Ignore Raycast").Bits);

    /// <summary>Unknown names are ignored.</summary>
    public static LayerMask Of(params ReadOnlySpan<string> names)
    {
        var bits = 0u;
        foreach (var name in names)
        {
            if (ObjectLayers.Named(name) is >= 0 and var layer)
                bits |= 1u << layer;
        }
        return new LayerMask(bits);
    }

    public readonly bool Has(int layer) => (Bits & 1u << layer) != 0;
}
