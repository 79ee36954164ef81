using System.Numerics;
using System.Runtime.InteropServices;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Rasterized drawing with premultiplied alpha.</summary>
/// <param name="Origin">
/// Origin of the drawing in pixels from the lower left corner; it may lie outside the picture.
/// </param>
internal sealed record DrawnPicture(Picture Picture, Vector2 Origin)
{
    public static DrawnPicture Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        var picture = new Picture(reader.ReadInt32(), reader.ReadInt32());
        var origin = new Vector2(reader.ReadSingle(), reader.ReadSingle());
        stream.ReadExactly(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
        return new DrawnPicture(picture, origin);
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(Picture.Width);
        writer.Write(Picture.Height);
        writer.Write(Origin.X);
        writer.Write(Origin.Y);
        writer.Write(MemoryMarshal.AsBytes(Picture.Pixels.AsSpan()));
    }
}
