/*
 * Stores data assets as JSON documents: Decode parses the bytes, Create makes the asset from the
 * result, and End runs its Unloaded hook.
 */
using System.Text.Json;

namespace Marrowick.Engine;

internal sealed class DataKind() : AssetKind("data", ".json", typeof(DataAsset))
{
    public override byte[] Write(EngineObject asset, DocumentWriter writer) => writer.WriteData((DataAsset)asset);

    public override object Decode(byte[] content, string place) => DocumentText.Parse(content, place);

    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        // Only queues the fields; they stay unset until the reader's Fill runs.
        var asset = reader.CreateData((JsonElement)decoded);
        asset.Name = name;
        return asset;
    }

    public override void End(EngineObject asset)
    {
        Guard.Run((DataAsset)asset, static data => data.Unloaded());
        base.End(asset);
    }
}
