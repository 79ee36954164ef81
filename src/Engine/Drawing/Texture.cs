using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Pixels for the graphics card, row by row from the bottom, their colours multiplied with their alpha. Once they lie
/// on the card, the game keeps no copy of them but the packed one of a texture that came out of a bundle.
/// </summary>
public sealed class Texture : EngineObject
{
    private const int BandHeight = 8;

    private PackedColour[]? m_Pixels;
    private byte[]? m_Packed;

    /// <param name="pixels">Belong to the texture from now on.</param>
    public Texture(int width, int height, PackedColour[] pixels)
    {
        if (width <= 0 || height <= 0 || pixels.Length != (long)width * height)
            throw new ArgumentException($"{pixels.Length} pixels do not fill {width} by {height}.", nameof(pixels));
        Width = width;
        Height = height;
        m_Pixels = pixels;
    }

    /// <summary>A clear one, to draw on or to <see cref="Write"/> to.</summary>
    public Texture(int width, int height)
        : this(width, height, new PackedColour[(long)width * height])
    {
    }

    /// <param name="packed">Comes from <see cref="Pack"/>, and is unpacked each time the pixels are needed.</param>
    public Texture(int width, int height, byte[] packed)
    {
        Width = width;
        Height = height;
        m_Packed = packed;
    }

    public string Name { get; set; } = "";

    public int Width { get; }

    public int Height { get; }

    /// <summary>Beyond its edges the picture begins anew; otherwise the pixels of the edge go on.</summary>
    public bool IsRepeating { get; init; }

    internal GlTexture? OnCard { get; private set; }

    /// <summary>Only while the card does not have them.</summary>
    internal PackedColour[] Pixels => m_Pixels ??= Unpack();

    /// <summary>The pixels as they lie in a bundle.</summary>
    internal byte[] Packed => m_Packed ?? Pack(Pixels);

    /// <summary>Compresses pixels, which takes long.</summary>
    public static byte[] Pack(ReadOnlySpan<PackedColour> pixels) => TextureForm.Pack(pixels);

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
        }
        else
        {
            for (var row = 0; row < height; row++)
                pixels.Slice(row * width, width).CopyTo(Pixels.AsSpan((y + row) * Width + x));
        }
        m_Packed = null;
    }

    /// <summary>Copies a part of the picture, also from the card, which takes its time.</summary>
    public Picture Read(int x, int y, int width, int height)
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

    /// <summary>Another one with the pixels as they are now.</summary>
    public Texture Copy() => new(Width, Height, Read(0, 0, Width, Height).Pixels)
    {
        Name = Name,
        IsRepeating = IsRepeating,
    };

    /// <summary>At once; the card frees its copy before the next picture.</summary>
    public void Destroy() => MarkGone();

    public override string ToString() => Name;

    /// <summary>
    /// Hands the pixels over, a few rows at a time: unpacked all at once, they would take their room twice.
    /// </summary>
    internal void PutOnCard(GlTexture copy)
    {
        if (m_Pixels is not null)
        {
            copy.Write(0, 0, Width, Height, m_Pixels);
        }
        else
        {
            using var source = TextureForm.Unpack(m_Packed!);
            var band = new PackedColour[Width * BandHeight];
            for (var y = 0; y < Height; y += BandHeight)
            {
                var rows = band.AsSpan(0, Width * Math.Min(BandHeight, Height - y));
                source.ReadExactly(MemoryMarshal.AsBytes(rows));
                copy.Write(0, y, Width, rows.Length / Width, rows);
            }
        }
        (OnCard, m_Pixels) = (copy, null);
    }

    /// <summary>Until it is needed again. One whose pixels could not be had a second time stays.</summary>
    internal void TakeOffCard()
    {
        if (m_Packed is not null)
            OnCard = null;
    }

    /// <summary>Something was drawn on it, so that its pixels cannot be had a second time.</summary>
    internal void MarkDrawn() => m_Packed = null;

    private PackedColour[] Unpack()
    {
        using var source = TextureForm.Unpack(m_Packed!);
        var pixels = new PackedColour[Width * Height];
        source.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan()));
        return pixels;
    }
}
