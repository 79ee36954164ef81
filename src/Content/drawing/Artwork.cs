using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>The drawings of one folder, packed into an atlas.</summary>
internal sealed class Artwork
{
    /// <summary>Pixels of the drawings in one unit of the world; a canvas has 100 units for each of those.</summary>
    public const float PixelsPerUnit = 100 / 0.75f;

    private const int LargestWidth = 2048;

    /// <summary>Pixels around each picture that repeat its edge, so that no neighbour shines through.</summary>
    private const int Gap = 4;

    /// <summary>
    /// Large pictures are placed first, and small ones fill what is left. Each of these meanings of large is tried.
    /// </summary>
    private static readonly Func<Picture, int>[] s_Orders =
    [
        picture => Math.Max(picture.Width, picture.Height),
        picture => picture.Height,
        picture => picture.Width,
        picture => picture.Width * picture.Height,
        picture => picture.Width + picture.Height,
    ];

    private readonly Dictionary<string, Drawing> m_Drawings;
    private readonly Task<SpriteAtlas> m_Atlas;

    public Artwork(IReadOnlyList<Drawing> drawings, DrawingCache cache)
    {
        m_Drawings = drawings.ToDictionary(drawing => drawing.Name);
        m_Atlas = Task.Run(() => new SpriteAtlas(Pack(drawings, cache.GetPictures(drawings))));
    }

    public IReadOnlyCollection<Drawing> Drawings => m_Drawings.Values;

    /// <summary>Is made beside all else; whoever asks waits for it.</summary>
    public SpriteAtlas Atlas => m_Atlas.GetAwaiter().GetResult();

    public Sprite SpriteOf(string name) => Atlas.Find(this[name].Name)!;

    /// <summary>A drawing, with all that it tells about itself.</summary>
    public Drawing this[string name] => m_Drawings.GetValueOrDefault(name)
        ?? throw new ArgumentException($"There is no drawing named {name}.", nameof(name));

    public bool Has(string name) => m_Drawings.ContainsKey(name);

    private static Sprite[] Pack(IReadOnlyList<Drawing> drawings, DrawnPicture[] drawn)
    {
        var width = ChooseWidth(drawn);
        var (places, height) = s_Orders.Select(order => Arrange(drawn, width, order)).MinBy(sheet => sheet.Height);
        var page = new Picture(width, height);
        var texture = new Texture(page.Width, page.Height, page.Pixels);
        var sprites = new Sprite[drawn.Length];
        for (var i = 0; i < drawn.Length; i++)
        {
            Copy(drawn[i].Picture, page, places[i].X, places[i].Y);
            sprites[i] = MakeSprite(drawings[i], drawn[i], texture, new Vector2(places[i].X, places[i].Y));
        }
        texture.PackAhead();
        return sprites;
    }

    /// <summary>About that of a square: a few small pictures would waste most of a wide page.</summary>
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

    private static void Copy(Picture picture, Picture page, int left, int bottom)
    {
        for (var y = -Gap; y < picture.Height + Gap; y++)
        {
            var from = picture.Pixels.AsSpan(Math.Clamp(y, 0, picture.Height - 1) * picture.Width, picture.Width);
            var to = page.Pixels.AsSpan((bottom + y) * page.Width + left - Gap, picture.Width + 2 * Gap);
            to[..Gap].Fill(from[0]);
            from.CopyTo(to[Gap..]);
            to[^Gap..].Fill(from[^1]);
        }
    }

    private static Sprite MakeSprite(Drawing drawing, DrawnPicture drawn, Texture texture, Vector2 place)
    {
        var size = new Vector2(drawn.Picture.Width, drawn.Picture.Height);
        var borders = default(Edges);
        if (drawing.Stretch is { } stretch)
        {
            // From pixels of the drawing, y down, to the distance from each side of the picture.
            var (min, max) = (stretch.Min * drawing.Density, stretch.Max * drawing.Density);
            var top = size.Y - drawn.Origin.Y;
            borders = new Edges(
                drawn.Origin.X + min.X, size.Y - top - max.Y, size.X - drawn.Origin.X - max.X, top + min.Y);
        }
        return new Sprite(texture, new Rect(place.X, place.Y, size.X, size.Y), drawn.Origin,
            drawing.Density * PixelsPerUnit, borders)
        {
            Name = drawing.Name,
        };
    }
}
