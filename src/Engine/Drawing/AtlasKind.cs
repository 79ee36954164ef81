/*
 * Converts sprite atlases to and from their binary form and lists their parts. Write stores the
 * number of textures and the textures, then the number of sprites and the sprites, each with the
 * index of its texture. Decode reads the same sequence, so both must change together. Create then
 * names the decoded atlas and its textures, and End destroys the parts before it hands the atlas
 * to the base class.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Stores the textures of an atlas, followed by its sprites. References name both as parts of the atlas.
/// </summary>
internal sealed class AtlasKind() : AssetKind(Folder, ".atlas", typeof(SpriteAtlas))
{
    private const string Folder = "atlas";
    /// <summary>
    /// The space at the end matters: a sprite called "textures" still counts as a sprite, while
    /// "texture 0" is a texture.
    /// </summary>
    private const string TexturePart = "texture ";

    public override Type PartType => typeof(Sprite);

    public override bool IsCompressed => true;

    /// <summary>True for a sprite of an atlas, false for one of its textures.</summary>
    public static bool IsSprite(AssetAddress address) =>
        address is { Kind: Folder, Part.Length: > 0 }
        && !address.Part.StartsWith(TexturePart, StringComparison.Ordinal);

    public override byte[] Write(EngineObject asset, DocumentWriter writer)
    {
        var atlas = (SpriteAtlas)asset;
        using var stream = new MemoryStream();
        var file = new BinaryWriter(stream);
        file.Write(atlas.Textures.Length);
        foreach (var texture in atlas.Textures)
            TextureForm.Write(file, texture);
        file.Write(atlas.Sprites.Count);
        // Stores the position of the texture in the list written above, which Decode has already
        // filled when it reads the sprites.
        foreach (var (name, sprite) in atlas.ByName)
            Write(file, name, sprite, atlas.Textures.IndexOf(sprite.Texture));
        return stream.ToArray();
    }

    public override object Decode(byte[] content, string place)
    {
        var file = new BinaryReader(new MemoryStream(content));
        var textures = new Texture[file.ReadInt32()];
        for (var i = 0; i < textures.Length; i++)
            textures[i] = Texture.ReadPart(file);
        var sprites = new Sprite[file.ReadInt32()];
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = ReadSprite(file, textures);
        return new SpriteAtlas(sprites);
    }

    /// <summary>
    /// Completes and returns the object that Decode made. The textures take the name of the atlas,
    /// while sprites keep the names read from the content.
    /// </summary>
    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        var atlas = (SpriteAtlas)decoded;
        atlas.Name = name;
        foreach (var texture in atlas.Textures)
            texture.Name = name;
        return atlas;
    }

    public override IEnumerable<Texture> TexturesOf(EngineObject asset) => ((SpriteAtlas)asset).Textures;

    /// <summary>Includes the textures, which materials and meshes can refer to.</summary>
    public override IReadOnlyDictionary<string, EngineObject> PartsOf(EngineObject asset)
    {
        var atlas = (SpriteAtlas)asset;
        var parts = atlas.ByName.ToDictionary(entry => entry.Key, EngineObject (entry) => entry.Value);
        // Two textures become "texture 0" and "texture 1". A sprite that already has such a name
        // keeps its entry.
        foreach (var (number, texture) in atlas.Textures.Index())
            parts.TryAdd($"{TexturePart}{number}", texture);
        return parts;
    }

    public override void End(EngineObject asset)
    {
        var atlas = (SpriteAtlas)asset;
        foreach (var sprite in atlas.Sprites)
            sprite.Destroy();
        foreach (var texture in atlas.Textures)
            texture.Destroy();
        base.End(asset);
    }

    private static void Write(BinaryWriter file, string name, Sprite sprite, int texture)
    {
        file.Write(name);
        file.Write(texture);
        // Eleven values: four for the area, two for the pivot, one for the scale and four for the
        // borders. ReadSprite relies on this order.
        float[] numbers =
        [
            sprite.Area.X, sprite.Area.Y, sprite.Area.Width, sprite.Area.Height, sprite.Pivot.X, sprite.Pivot.Y,
            sprite.PixelsPerUnit,
            sprite.Borders.Left, sprite.Borders.Bottom, sprite.Borders.Right, sprite.Borders.Top,
        ];
        foreach (var number in numbers)
            file.Write(number);
    }

    private static Sprite ReadSprite(BinaryReader file, Texture[] textures)
    {
        var (name, texture) = (file.ReadString(), textures[file.ReadInt32()]);
        float Next() => file.ReadSingle();
        var area = new Rect(Next(), Next(), Next(), Next());
        // C# evaluates arguments from left to right, so each call of Next takes the value that
        // Write stored at that position.
        return new Sprite(texture, area, new Vector2(Next(), Next()), Next(), new Edges(Next(), Next(), Next(), Next()))
        {
            Name = name,
        };
    }
}
