/*
 * Turns a Font into one flat run of bytes and back. The bytes carry no tags, so Write and Decode
 * must keep the same order and field layouts. Create then names the decoded font and loads its
 * texture, which End destroys.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Stores fonts as they are in memory: measures, number of glyphs, glyphs, kerning, size of the texture, and one byte
/// for each pixel and channel. Channel after channel compresses to half the size.
/// </summary>
internal sealed class FontKind() : AssetKind("font", ".font", typeof(Font))
{
    public override byte[] Write(EngineObject asset, DocumentWriter writer)
    {
        var font = (Font)asset;
        var pixels = font.Sheet.Pixels;
        // The sheet comes last and without a length, because Decode takes all remaining bytes as
        // its depths.
        return
        [
            .. MemoryMarshal.AsBytes(new ReadOnlySpan<FontMeasures>([font.Measures])),
            .. BitConverter.GetBytes(font.Glyphs.Length),
            .. MemoryMarshal.AsBytes(font.Glyphs),
            .. MemoryMarshal.AsBytes(font.Kerning),
            .. BitConverter.GetBytes(font.Sheet.Width),
            .. BitConverter.GetBytes(font.Sheet.Height),
            .. pixels.Select(pixel => pixel.R),
            .. pixels.Select(pixel => pixel.G),
            .. pixels.Select(pixel => pixel.B),
            .. pixels.Select(pixel => pixel.A),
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
            // One entry for each pair, so 3 glyphs need 9; a square beyond int throws instead of
            // wrapping.
            var kerning = Take<short>(ref rest, checked(count * count));
            var size = Take<int>(ref rest, 2);
            // What remains starts at content.Length - rest.Length; MakeSheet rejects it unless it
            // holds width * height * 4 bytes.
            var depths = content.AsMemory(content.Length - rest.Length);
            return new Font(measures, glyphs, kerning, Font.MakeSheet(size[0], size[1], depths));
        }
        catch (Exception fault) when (fault is ArgumentException or OverflowException)
        {
            // Content that is too short or has a negative count also ends here, as slicing throws
            // an ArgumentOutOfRangeException.
            throw new InvalidDataException("It holds no whole font.", fault);
        }
    }

    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        var font = (Font)decoded;
        font.Name = font.Sheet.Name = name;
        Runtime.Drawing.Load(font.Sheet);
        return font;
    }

    public override void End(EngineObject asset)
    {
        ((Font)asset).Sheet.Destroy();
        base.End(asset);
    }

    /// <summary>
    /// Copies count values from the front and moves rest past them, so the order of calls decides
    /// what is read.
    /// </summary>
    private static T[] Take<T>(ref Span<byte> rest, int count) where T : unmanaged
    {
        var length = checked(count * Unsafe.SizeOf<T>());
        var taken = MemoryMarshal.Cast<byte, T>(rest[..length]).ToArray();
        rest = rest[length..];
        return taken;
    }
}
