using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Texture atlas as stored in a bundle.</summary>
/// <param name="Pixels">Compressed.</param>
/// <param name="Places">
/// Area of each picture on the sheet, and the drawing's origin relative to the area's lower left corner.
/// </param>
internal sealed record AtlasSheet(int Width, int Height, byte[] Pixels, (Rect Area, Vector2 Origin)[] Places)
{
    private const int LargestWidth = 2048;

    /// <summary>Pixels around each picture that repeat its edge, against bleeding from neighbours.</summary>
    private const int Gap = 4;

    /// <summary>
    /// Sort keys: pictures with the largest key are placed first. All are tried, and the lowest sheet is used.
    /// </summary>
    private static readonly Func<Picture, int>[] s_Orders =
    [
        picture => Math.Max(picture.Width, picture.Height),
        picture => picture.Height,
        picture => picture.Width,
        picture => picture.Width * picture.Height,
        picture => picture.Width + picture.Height,
    ];

    public static AtlasSheet Pack(DrawnPicture[] drawn)
    {
        var width = ChooseWidth(drawn);
        var (places, height) = s_Orders.Select(order => Arrange(drawn, width, order)).MinBy(sheet => sheet.Height);
        var sheet = new Picture(width, height);
        foreach (var (place, one) in places.Zip(drawn))
            Copy(one.Picture, sheet, place.X, place.Y);
        return new AtlasSheet(width, height, Texture.Pack(sheet.Pixels),
            [.. places.Zip(drawn, static (place, one) => (
                new Rect(place.X, place.Y, one.Picture.Width, one.Picture.Height), one.Origin))]);
    }

    public static AtlasSheet Read(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        var pixels = reader.ReadBytes(reader.ReadInt32());
        var places = new (Rect, Vector2)[reader.ReadInt32()];
        for (var i = 0; i < places.Length; i++)
            places[i] = (new Rect(Next(), Next(), Next(), Next()), new Vector2(Next(), Next()));
        return new AtlasSheet(width, height, pixels, places);

        float Next() => reader.ReadSingle();
    }

    public void Write(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(Width);
        writer.Write(Height);
        writer.Write(Pixels.Length);
        writer.Write(Pixels);
        writer.Write(Places.Length);
        foreach (var (area, origin) in Places)
        {
            foreach (var number in new[] { area.X, area.Y, area.Width, area.Height, origin.X, origin.Y })
                writer.Write(number);
        }
    }

    /// <summary>Makes the sheet roughly square: a few small pictures would waste most of a wide one.</summary>
    private static int ChooseWidth(DrawnPicture[] drawn)
    {
        var area = drawn.Sum(one => (long)(one.Picture.Width + 2 * Gap) * (one.Picture.Height + 2 * Gap));
        var least = Math.Max(Math.Sqrt(area), drawn.Max(one => one.Picture.Width) + 2 * Gap);
        return (int)Math.Min(LargestWidth, BitOperations.RoundUpToPowerOf2((uint)Math.Ceiling(least)));
    }

    private static ((int X, int Y)[] Places, int Height) Arrange(
        DrawnPicture[] drawn, int width, Func<Picture, int> size)
    {
        var packer = new SheetPacker(width);
        var places = new (int X, int Y)[drawn.Length];
        foreach (var i in Enumerable.Range(0, drawn.Length).OrderByDescending(i => size(drawn[i].Picture)))
        {
            var (x, y) = packer.Place(drawn[i].Picture.Width + 2 * Gap, drawn[i].Picture.Height + 2 * Gap);
            places[i] = (x + Gap, y + Gap);
        }
        return (places, packer.Height);
    }

    private static void Copy(Picture picture, Picture sheet, int left, int bottom)
    {
        for (var y = -Gap; y < picture.Height + Gap; y++)
        {
            var from = picture.Pixels.AsSpan(Math.Clamp(y, 0, picture.Height - 1) * picture.Width, picture.Width);
            var to = sheet.Pixels.AsSpan((bottom + y) * sheet.Width + left - Gap, picture.Width + 2 * Gap);
            to[..Gap].Fill(from[0]);
            from.CopyTo(to[Gap..]);
            to[^Gap..].Fill(from[^1]);
        }
    }
}
