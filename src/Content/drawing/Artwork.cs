using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>The drawings of one folder, packed into an atlas.</summary>
internal sealed class Artwork
{
    /// <summary>Pixels of the drawings in one unit of the world; a canvas has 100 units for each of those.</summary>
    public const float PixelsPerUnit = 100 / 0.75f;

    private const int PageWidth = 2048;

    /// <summary>Pixels around each picture that repeat its edge, so that no neighbour shines through.</summary>
    private const int Gap = 4;

    private readonly Dictionary<string, Drawing> m_Drawings;

    public Artwork(IReadOnlyList<Drawing> drawings, DrawingCache cache)
    {
        m_Drawings = drawings.ToDictionary(drawing => drawing.Name);
        Atlas = new SpriteAtlas(Pack(drawings, cache.GetPictures(drawings)));
    }

    public SpriteAtlas Atlas { get; }

    public Sprite SpriteOf(string name) => Atlas.Find(this[name].Name)!;

    /// <param name="folder">With an atlas folder's name at its end; the documents beside it may be used by all.</param>
    /// <param name="more">SVG documents that the program writes.</param>
    public static Artwork Load(string folder, DrawingCache cache, params IEnumerable<string> more)
    {
        var drawings = new DrawingSet(TextsIn(folder).Concat(more), TextsIn(Path.GetDirectoryName(folder)!));
        return new Artwork([.. drawings.Drawings], cache);
    }

    /// <summary>A drawing, with all that it tells about itself.</summary>
    public Drawing this[string name] =>
        m_Drawings.GetValueOrDefault(name) ?? throw new ArgumentException($"There is no drawing named {name}.", nameof(name));

    private static IEnumerable<string> TextsIn(string folder) =>
        Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal).Select(File.ReadAllText);

    private static IEnumerable<Sprite> Pack(IReadOnlyList<Drawing> drawings, DrawnPicture[] pictures)
    {
        var packer = new SheetPacker(PageWidth);
        var places = new (int X, int Y)[pictures.Length];
        // Large ones first: the small ones then fill what is left between them.
        foreach (var i in Enumerable.Range(0, pictures.Length).OrderByDescending(i => Math.Max(pictures[i].Picture.Width, pictures[i].Picture.Height)))
            places[i] = packer.Place(pictures[i].Picture.Width + 2 * Gap, pictures[i].Picture.Height + 2 * Gap);

        var page = new Picture(PageWidth, packer.Height);
        for (var i = 0; i < pictures.Length; i++)
            Copy(pictures[i].Picture, page, places[i].X + Gap, places[i].Y + Gap);
        var texture = new Texture(page.Width, page.Height, page.Pixels);
        return drawings.Zip(pictures, places).Select(made => MakeSprite(made.First, made.Second, texture,
            new Vector2(made.Third.X + Gap, made.Third.Y + Gap)));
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
