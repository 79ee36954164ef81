/*
 * Stores textures as assets in the format of TextureForm; Decode already builds the texture, so
 * Create only names it.
 */
namespace Marrowick.Engine;

internal sealed class TextureKind() : AssetKind("texture", ".texture", typeof(Texture))
{
    public override bool IsCompressed => true;

    public override byte[] Write(EngineObject asset, DocumentWriter writer)
    {
        using var file = new MemoryStream();
        TextureForm.Write(new BinaryWriter(file), (Texture)asset);
        return file.ToArray();
    }

    /// <summary>
    /// The texture remembers where its packed pixels start, counted from the beginning of the
    /// content, to read them again after an upload.
    /// </summary>
    public override object Decode(byte[] content, string place) =>
        Texture.ReadPart(new BinaryReader(new MemoryStream(content)));

    public override IEnumerable<Texture> TexturesOf(EngineObject asset) => [(Texture)asset];

    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        var texture = (Texture)decoded;
        // The stored form holds no name.
        texture.Name = name;
        return texture;
    }
}
