/*
 * Stores the bytes of a TextAsset unchanged: Decode passes them through, and Create wraps the same
 * array without copying it.
 */
namespace Marrowick.Engine;

internal sealed class TextKind() : AssetKind("text", ".txt", typeof(TextAsset))
{
    public override byte[] Write(EngineObject asset, DocumentWriter writer) => ((TextAsset)asset).Bytes;

    public override object Decode(byte[] content, string place) => content;

    public override EngineObject Create(string name, object decoded, DocumentReader reader) =>
        new TextAsset((byte[])decoded) { Name = name };
}
