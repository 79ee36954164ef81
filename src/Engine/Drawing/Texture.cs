namespace Marrowick.Engine;

/// <summary>
/// Pixels for the graphics card, row by row from the bottom, their colours multiplied with their alpha. Once they lie on
/// the card, the game keeps no copy of them.
/// </summary>
public sealed class Texture : EngineObject
{
    private Lazy<PackedColour[]> m_Pixels;

    /// <param name="pixels">Belong to the texture from now on.</param>
    public Texture(int width, int height, PackedColour[] pixels)
    {
        if (width <= 0 || height <= 0 || pixels.Length != (long)width * height)
            throw new ArgumentException($"{pixels.Length} pixels do not fill {width} by {height}.", nameof(pixels));
        Width = width;
        Height = height;
        m_Pixels = new Lazy<PackedColour[]>(pixels);
    }

    /// <param name="unpack">Called once, when the pixels are needed, from any thread.</param>
    internal Texture(int width, int height, Func<PackedColour[]> unpack)
    {
        Width = width;
        Height = height;
        m_Pixels = new Lazy<PackedColour[]>(unpack);
    }

    public string Name { get; set; } = "";

    public int Width { get; }

    public int Height { get; }

    /// <summary>Beyond its edges the picture begins anew; otherwise the pixels of the edge go on.</summary>
    public bool IsRepeating { get; init; }

    internal GlTexture? OnCard { get; private set; }

    /// <summary>Empty once the card has them.</summary>
    internal PackedColour[] Pixels => m_Pixels.Value;

    /// <summary>Exchanges a part of the picture.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<PackedColour> pixels)
    {
        if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > Width || y + height > Height)
            throw new ArgumentOutOfRangeException(nameof(x), $"The part lies outside of {Width} by {Height} pixels.");
        if (pixels.Length != width * height)
            throw new ArgumentException($"{pixels.Length} pixels do not fill {width} by {height}.", nameof(pixels));
        if (OnCard is not null)
        {
            OnCard.Write(x, y, width, height, pixels);
            return;
        }
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width, width).CopyTo(Pixels.AsSpan((y + row) * Width + x));
    }

    /// <summary>Copies a part of the picture, also from the card, which takes its time.</summary>
    internal Picture Read(int x, int y, int width, int height)
    {
        var part = new Picture(width, height);
        if (OnCard is not null)
        {
            OnCard.Read(x, y, part);
            return part;
        }
        for (var row = 0; row < height; row++)
            Pixels.AsSpan((y + row) * Width + x, width).CopyTo(part.Pixels.AsSpan(row * width));
        return part;
    }

    /// <summary>At once; the card frees its copy before the next picture.</summary>
    public void Destroy() => MarkGone();

    public override string ToString() => Name;

    /// <summary>Makes the pixels ready for the card. From any thread.</summary>
    internal void Unpack() => _ = m_Pixels.Value;

    /// <summary>From now on only the card has the pixels.</summary>
    internal void PutOnCard(GlTexture copy)
    {
        OnCard = copy;
        m_Pixels = new Lazy<PackedColour[]>([]);
    }
}
