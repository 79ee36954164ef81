using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Fonts lie in a bundle as they lie in memory: measures, number of glyphs, glyphs, kerning, size of the sheet, and a
/// byte for each of its pixels.
/// </summary>
internal sealed class FontKind() : AssetKind("font", ".font", typeof(Font))
{
    public override byte[] Write(EngineObject asset, DocumentWriter writer)
    {
        var font = (Font)asset;
        return
        [
            .. MemoryMarshal.AsBytes(new ReadOnlySpan<FontMeasures>([font.Measures])),
            .. BitConverter.GetBytes(font.Glyphs.Length),
            .. MemoryMarshal.AsBytes(font.Glyphs),
            .. MemoryMarshal.AsBytes(font.Kerning),
            .. BitConverter.GetBytes(font.Sheet.Width),
            .. BitConverter.GetBytes(font.Sheet.Height),
            .. font.Sheet.Pixels.Select(pixel => pixel.A),
        ];
    }

    public override object Decode(byte[] content, string place)
    {
        try
        {
            var rest = content.AsSpan();
            var measures = Take<FontMeasures>(ref rest, 1)[0];
            var count = Take<int>(ref rest, 1)[0];
            var glyphs = Take<Glyph>(ref rest, count);
            var kerning = Take<short>(ref rest, checked(count * count));
            var size = Take<int>(ref rest, 2);
            return new Font(measures, glyphs, kerning, new Texture(size[0], size[1], Fill(rest)));
        }
        catch (Exception fault) when (fault is ArgumentException or OverflowException)
        {
            throw new InvalidDataException("It holds no whole font.", fault);
        }
    }

    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        var font = (Font)decoded;
        font.Name = font.Sheet.Name = name;
        return font;
    }

    /// <summary>All channels of a pixel hold its depth.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static PackedColour[] Fill(ReadOnlySpan<byte> depths)
    {
        var pixels = new PackedColour[depths.Length];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = new PackedColour(depths[i], depths[i], depths[i], depths[i]);
        return pixels;
    }

    private static T[] Take<T>(ref Span<byte> rest, int count) where T : unmanaged
    {
        var length = checked(count * Unsafe.SizeOf<T>());
        var taken = MemoryMarshal.Cast<byte, T>(rest[..length]).ToArray();
        rest = rest[length..];
        return taken;
    }
}
