using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Pixels for the graphics card, row by row from the bottom, premultiplied with alpha. After the upload no copy stays in
/// memory: a texture from a bundle is read again when needed.
/// </summary>
public sealed class Texture : EngineObject
{
    private const int BandHeight = 8;

    private PackedColour[]? m_Pixels;
    private byte[]? m_Packed;

    /// <summary>
    /// Opens the stored asset that holds the compressed pixels. Null when there is none, or it is out of date.
    /// </summary>
    private Func<Stream>? m_Source;

    /// <summary>Where the compressed pixels are in the stored asset.</summary>
    private (long Start, int Length) m_Place;

    /// <param name="pixels">Owned by the texture from now on.</param>
    public Texture(int width, int height, PackedColour[] pixels)
    {
        if (width <= 0 || height <= 0 || pixels.Length != (long)width * height)
            throw new ArgumentException($"{pixels.Length} pixels do not fill {width} by {height}.", nameof(pixels));
        Width = width;
        Height = height;
        m_Pixels = pixels;
    }

    /// <summary>Creates a transparent texture, to draw on or to <see cref="Write"/> to.</summary>
    public Texture(int width, int height)
        : this(width, height, new PackedColour[(long)width * height])
    {
    }

    /// <param name="packed">Result of <see cref="Pack"/>. Decompressed each time the pixels are needed.</param>
    public Texture(int width, int height, byte[] packed)
    {
        Width = width;
        Height = height;
        m_Packed = packed;
    }

    public string Name { get; set; } = "";

    public int Width { get; }

    public int Height { get; }

    /// <summary>Repeats the texture beyond its edges; otherwise the edge pixels are extended.</summary>
    public bool IsRepeating { get; init; }

    internal GlTexture? OnCard { get; private set; }

    /// <summary>Whether the pixels can be loaded again after the graphics card has freed them.</summary>
    internal bool CanReturn => m_Packed is not null || m_Source is not null;

    /// <summary>Only valid while the texture is not on the graphics card.</summary>
    internal PackedColour[] Pixels => m_Pixels ??= Unpack();

    /// <summary>Compressed pixels, as stored in a bundle.</summary>
    internal byte[] Packed => m_Packed ?? Pack(Pixels);

    /// <summary>Compresses pixels, which is slow.</summary>
    public static byte[] Pack(ReadOnlySpan<PackedColour> pixels) => TextureForm.Pack(pixels);

    /// <summary>Replaces a part of the picture.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<PackedColour> pixels)
    {
        if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > Width || y + height > Height)
            throw new ArgumentOutOfRangeException(nameof(x), $"The part lies outside of {Width} by {Height} pixels.");
        if (pixels.Length != width * height)
            throw new ArgumentException($"{pixels.Length} pixels do not fill {width} by {height}.", nameof(pixels));
        TakeReducedOffCard();
        if (OnCard is not null)
        {
            OnCard.Write(x, y, width, height, pixels);
        }
        else
        {
            for (var row = 0; row < height; row++)
                pixels.Slice(row * width, width).CopyTo(Pixels.AsSpan((y + row) * Width + x));
        }
        MarkDrawn();
    }

    /// <summary>Copies a part of the picture. Slow when it has to be read from the graphics card.</summary>
    public Picture Read(int x, int y, int width, int height)
    {
        var part = new Picture(width, height);
        TakeReducedOffCard();
        if (OnCard is not null)
        {
            OnCard.Read(x, y, part);
            return part;
        }
        for (var row = 0; row < height; row++)
            Pixels.AsSpan((y + row) * Width + x, width).CopyTo(part.Pixels.AsSpan(row * width));
        return part;
    }

    /// <summary>Returns a new texture with the current pixels.</summary>
    public Texture Copy() => new(Width, Height, Read(0, 0, Width, Height).Pixels)
    {
        Name = Name,
        IsRepeating = IsRepeating,
    };

    /// <summary>Takes effect at once; the graphics card frees its copy before the next picture.</summary>
    public void Destroy() => MarkGone();

    public override string ToString() => Name;

    /// <summary>
    /// Uploads the pixels, a few rows at each step: decompressing all of them at once would need twice the memory, and
    /// delay a frame.
    /// </summary>
    internal IEnumerator<int> Upload(GlTexture copy)
    {
        if (m_Pixels is null)
        {
            using var source = OpenPixels();
            var band = new PackedColour[Width * BandHeight];
            for (var y = 0; y < Height; y += BandHeight)
            {
                var count = Width * Math.Min(BandHeight, Height - y);
                source.ReadExactly(MemoryMarshal.AsBytes(band.AsSpan(0, count)));
                copy.Write(0, y, Width, count / Width, band.AsSpan(0, count));
                yield return y;
            }
        }
        // Also after something has read or written them in the meantime.
        if (m_Pixels is not null)
            copy.Write(0, 0, Width, Height, m_Pixels);
        (OnCard, m_Pixels) = (copy, null);
        if (m_Source is not null)
            m_Packed = null;
    }

    /// <summary>
    /// Frees the copy on the graphics card until it is needed again, if the pixels can be loaded once more.
    /// </summary>
    internal void TakeOffCard()
    {
        if (CanReturn)
            OnCard = null;
    }

    /// <summary>
    /// Called after the texture was changed: its pixels can no longer be loaded from the compressed copy.
    /// </summary>
    internal void MarkDrawn() => (m_Packed, m_Source) = (null, null);

    /// <summary>Reads a texture that is a part of a stored asset.</summary>
    internal static Texture ReadPart(BinaryReader file)
    {
        var texture = TextureForm.Read(file);
        var length = texture.m_Packed!.Length;
        texture.m_Place = (file.BaseStream.Position - length, length);
        return texture;
    }

    /// <param name="source">Opens the stored asset. After the next upload, the pixels are read from there.</param>
    internal void ReadFrom(Func<Stream> source) => m_Source = source;

    /// <summary>Called before the bundle is closed.</summary>
    internal void KeepPacked()
    {
        if (m_Source is not null && m_Packed is null)
        {
            using var asset = OpenAsset();
            if (asset is not null)
            {
                var packed = new byte[m_Place.Length];
                asset.ReadExactly(packed);
                m_Packed = packed;
            }
        }
        m_Source = null;
    }

    /// <summary>The full size of a reduced texture is only in its bundle.</summary>
    private void TakeReducedOffCard()
    {
        if (OnCard is { IsReduced: true })
            OnCard = null;
    }

    private Stream OpenPixels()
    {
        if (m_Packed is null && OpenAsset() is { } asset)
            return new DeflateStream(asset, CompressionMode.Decompress);
        return TextureForm.Unpack(m_Packed!);
    }

    /// <summary>Returns null, and makes the texture transparent, when the bundle cannot be read any more.</summary>
    private Stream? OpenAsset()
    {
        try
        {
            var asset = m_Source!();
            asset.Position = m_Place.Start;
            return asset;
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException)
        {
            // A bundle that was closed takes its textures along.
            if (!IsGone)
                DataFault.Log($"The texture {Name} cannot be read again", fault);
            (m_Packed, m_Source) = (Pack(new PackedColour[Width * Height]), null);
            return null;
        }
    }

    private PackedColour[] Unpack()
    {
        using var source = OpenPixels();
        var pixels = new PackedColour[Width * Height];
        source.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan()));
        return pixels;
    }
}
