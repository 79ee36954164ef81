using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Drawings of one folder, packed into an atlas.</summary>
internal sealed class Artwork
{
    /// <summary>Pixels of a drawing per world unit; a canvas has 100 units for each of those.</summary>
    public const float PixelsPerUnit = 100 / 0.75f;

    private readonly string m_Folder;
    private readonly Dictionary<string, Drawing> m_Drawings;
    private readonly Task<SpriteAtlas> m_Atlas;

    /// <param name="folder">Name of the folder, for messages.</param>
    public Artwork(string folder, IReadOnlyList<Drawing> drawings, DrawingCache cache)
    {
        m_Folder = folder;
        m_Drawings = drawings.ToDictionary(drawing => drawing.Name);
        m_Atlas = Task.Run(() => new SpriteAtlas(MakeSprites(drawings, cache.GetSheet(drawings))));
    }

    public IReadOnlyCollection<Drawing> Drawings => m_Drawings.Values;

    /// <summary>Made in the background; blocks until it is ready.</summary>
    public SpriteAtlas Atlas => m_Atlas.GetAwaiter().GetResult();

    public Sprite SpriteOf(string name) => Atlas.Find(this[name].Name)!;

    /// <summary>Drawing with its data attributes.</summary>
    public Drawing this[string name] => m_Drawings.GetValueOrDefault(name)
        ?? throw new ArgumentException($"There is no drawing named {name} in {m_Folder}.{Suggest(name)}");

    public bool Has(string name) => m_Drawings.ContainsKey(name);

    /// <summary>Lists drawings whose names contain the last word of this one.</summary>
    private string Suggest(string name)
    {
        var word = name.Split('-')[^1];
        var similar = m_Drawings.Keys.Where(other => other.Contains(word, StringComparison.OrdinalIgnoreCase)).Take(10);
        return similar.Any() ? $" Perhaps you mean {string.Join(", ", similar)}." : "";
    }

    private static IEnumerable<Sprite> MakeSprites(IReadOnlyList<Drawing> drawings, AtlasSheet sheet)
    {
        var texture = new Texture(sheet.Width, sheet.Height, sheet.Pixels);
        foreach (var (drawing, (area, origin)) in drawings.Zip(sheet.Places))
        {
            var borders = default(Edges);
            if (drawing.Stretch is { } stretch)
            {
                // From drawing pixels (y down) to the distance from each side of the picture.
                var (min, max) = (stretch.Min * drawing.Density, stretch.Max * drawing.Density);
                var top = area.Height - origin.Y;
                borders = new Edges(
                    origin.X + min.X, area.Height - top - max.Y, area.Width - origin.X - max.X, top + min.Y);
            }
            yield return new Sprite(texture, area, origin, drawing.Density * PixelsPerUnit, borders)
            {
                Name = drawing.Name,
            };
        }
    }
}
