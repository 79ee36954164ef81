using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// Format of textures in bundles: compressed raw pixels, which a game without a window never decompresses. They are as
/// small as image files such as PNG, and load many times faster.
/// </summary>
internal static class TextureForm
{
    private const int LargestSide = 8192;

    public static void Write(BinaryWriter file, Texture texture)
    {
        var packed = texture.Packed;
        file.Write(texture.Width);
        file.Write(texture.Height);
        file.Write(texture.IsRepeating);
        file.Write(packed.Length);
        file.Write(packed);
    }

    public static byte[] Pack(ReadOnlySpan<PackedColour> pixels)
    {
        var packed = new MemoryStream();
        using (var packer = new DeflateStream(packed, CompressionLevel.Optimal))
            packer.Write(MemoryMarshal.AsBytes(pixels));
        return packed.ToArray();
    }

    public static Stream Unpack(byte[] packed) =>
        new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress);

    public static Texture Read(BinaryReader file)
    {
        var (width, height, isRepeating) = (file.ReadInt32(), file.ReadInt32(), file.ReadBoolean());
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide)
            throw new InvalidDataException($"It claims to hold {width} by {height} pixels.");
        return new Texture(width, height, file.ReadBytes(file.ReadInt32())) { IsRepeating = isRepeating };
    }
}
