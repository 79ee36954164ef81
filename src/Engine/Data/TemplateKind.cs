/*
 * Stores a scene object with its children as a JSON document. Loading takes two steps: Decode
 * parses the bytes, and Create builds the tree from that result and seals it.
 */
using System.Text.Json;

namespace Marrowick.Engine;

internal sealed class TemplateKind() : AssetKind("template", ".json", typeof(SceneObject))
{
    public override byte[] Write(EngineObject asset, DocumentWriter writer) => writer.WriteTrees([(SceneObject)asset]);

    public override object Decode(byte[] content, string place) => DocumentText.Parse(content, place);

    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        var roots = reader.CreateTrees((JsonElement)decoded);
        // Further roots are ignored; only an empty list fails.
        if (roots is not [var root, ..])
            throw new JsonException("It holds no object.");
        root.SealAsTemplate();
        return root;
    }

    /// <summary>
    /// Uses the same naming as DocumentWriter.WriteTrees, so renaming an object changes the keys of
    /// everything below it.
    /// </summary>
    public override IReadOnlyDictionary<string, EngineObject> PartsOf(EngineObject asset) =>
        new TreeNames([(SceneObject)asset]).Targets;

    public override void End(EngineObject asset) => ((SceneObject)asset).Bury();
}
