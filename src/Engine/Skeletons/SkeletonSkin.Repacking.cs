namespace Marrowick.Engine;

public sealed partial class SkeletonSkin
{
    /// <summary>Copies all pictures of the skin to one new texture, if they fit.</summary>
    /// <param name="largest">Maximum width and height of the texture in pixels.</param>
    /// <param name="padding">Distance between the pictures in pixels.</param>
    /// <returns>
    /// The atlas, owned by the caller; null when the pictures did not fit and still use their old textures.
    /// </returns>
    public (SkeletonSkin Skin, Texture? Atlas) Repack(string name, int largest, int padding)
    {
        var sprites = m_Pictures.Select(picture => picture.Sprite)
            .OfType<Sprite>()
            .Where(static sprite => sprite is { IsGone: false, Texture.IsGone: false })
            .Distinct()
            .OrderByDescending(static sprite => sprite.Area.Height)
            .ThenByDescending(static sprite => sprite.Area.Width);
        var places = new Dictionary<Sprite, (int X, int Y)>();
        var packed = new SkeletonSkin { Name = name };
        packed.Add(this);
        var (x, y, rowHeight) = (padding, padding, 0);
        foreach (var sprite in sprites)
        {
            var (width, height) = ((int)sprite.Area.Width + padding, (int)sprite.Area.Height + padding);
            if (x + width > largest)
                (x, y, rowHeight) = (padding, y + rowHeight, 0);
            if (x + width > largest || y + height > largest)
                return (packed, null);
            places.Add(sprite, (x, y));
            (x, rowHeight) = (x + width, Math.Max(rowHeight, height));
        }
        if (places.Count == 0)
            return (packed, null);
        var atlas = new Texture(largest, y + rowHeight) { Name = name };
        var copies = places.ToDictionary(static pair => pair.Key, pair => Copy(pair.Key, atlas, pair.Value));
        foreach (var picture in m_Pictures)
        {
            if (picture.Sprite is { } sprite && copies.TryGetValue(sprite, out var copy))
                packed.Set(picture.With(copy));
        }
        return (packed, atlas);
    }

    private static Sprite Copy(Sprite sprite, Texture atlas, (int X, int Y) place)
    {
        var area = sprite.Area;
        var (width, height) = ((int)area.Width, (int)area.Height);
        atlas.Write(
            place.X, place.Y, width, height, sprite.Texture.Read((int)area.X, (int)area.Y, width, height).Pixels);
        return new Sprite(
            atlas, new Rect(place.X, place.Y, width, height), sprite.Pivot, sprite.PixelsPerUnit, sprite.Borders)
        {
            Name = sprite.Name,
        };
    }
}
