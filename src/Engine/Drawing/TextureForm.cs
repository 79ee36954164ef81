using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>How the pixels of a texture lie in a bundle.</summary>
internal static class TextureForm
{
    private const int LargestSide = 8192;

    public static void Write(BinaryWriter file, Texture texture)
    {
        file.Write(texture.Width);
        file.Write(texture.Height);
        file.Write(texture.IsRepeating);
        file.Write(MemoryMarshal.AsBytes(texture.Pixels));
    }

    public static Texture Read(BinaryReader file)
    {
        var (width, height, isRepeating) = (file.ReadInt32(), file.ReadInt32(), file.ReadBoolean());
        if (width is < 1 or > LargestSide || height is < 1 or > LargestSide)
            throw new InvalidDataException($"It claims to hold {width} by {height} pixels.");
        var pixels = new PackedColour[width * height];
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(pixels.AsSpan()));
        return new Texture(width, height, pixels) { IsRepeating = isRepeating };
    }
}
