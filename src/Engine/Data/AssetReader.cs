using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>Makes assets and scenes, with all that they refer to, out of the open bundles.</summary>
/// <param name="standIn">For what may come later; null when there is no hope of that.</param>
internal sealed class AssetReader(
    ClassTable classes, Func<AssetAddress, AssetEntry?> findEntry, Func<AssetAddress, EngineObject?> standIn)
{
    private readonly List<DataAsset> m_Fresh = [];
    private int m_Depth;

    /// <summary>Much of what only the templates of a scene show is never seen there: it goes on the card when it is.</summary>
    private bool m_IsBuildingScene;

    /// <param name="part">Something inside the asset; empty for the asset itself.</param>
    public EngineObject? Load(AssetEntry entry, string part = "")
    {
        if (entry.Asset is null && !entry.HasFailed)
            RunWhole(() => Make(entry));
        var found = Live.Exists(entry.Asset) ? entry.FindPart(part) : null;
        return Live.Exists(found) ? found : null;
    }

    public IReadOnlyList<SceneObject> BuildScene(JsonElement content, string place)
    {
        IReadOnlyList<SceneObject> roots = [];
        RunWhole(() =>
        {
            var reader = new DocumentReader(place, classes, FollowFromScene);
            m_IsBuildingScene = true;
            try
            {
                roots = reader.CreateTrees(content);
                reader.Fill();
            }
            finally
            {
                m_IsBuildingScene = false;
            }
        });
        return roots;
    }

    /// <summary>In a worker: decodes the asset and all that it refers to, near and far.</summary>
    public void Prepare(AssetEntry entry)
    {
        if (entry.Prepare() is JsonElement content)
            PrepareReferences(content);
    }

    /// <summary>In a worker: decodes all that the content refers to, near and far.</summary>
    public void PrepareReferences(JsonElement content)
    {
        var waiting = new Stack<JsonElement>([content]);
        var known = new HashSet<AssetEntry>();
        while (waiting.TryPop(out var element))
        {
            if (element.ValueKind == JsonValueKind.Array)
            {
                foreach (var item in element.EnumerateArray())
                    waiting.Push(item);
            }
            else if (element.ValueKind == JsonValueKind.Object)
            {
                foreach (var property in element.EnumerateObject())
                {
                    waiting.Push(property.Value);
                    if (property.NameEquals("$asset") && Find(property.Value) is { Asset: null } entry
                        && known.Add(entry) && entry.Prepare() is JsonElement inner)
                        waiting.Push(inner);
                }
            }
        }
    }

    private AssetEntry? Find(JsonElement address) =>
        address.ValueKind == JsonValueKind.String && AssetAddress.Parse(address.GetString()!) is { } parsed
            ? findEntry(parsed)
            : null;

    private void Make(AssetEntry entry)
    {
        try
        {
            // Each asset on the way to the next needs room on the stack.
            RuntimeHelpers.EnsureSufficientExecutionStack();
            var reader = new DocumentReader(entry.Address.ToString(), classes, Follow);
            entry.Create(reader);
            if (!m_IsBuildingScene)
                PutOnCard(entry.Asset);
            reader.Fill();
            if (entry.Asset is DataAsset data)
                m_Fresh.Add(data);
        }
        catch (Exception fault)
        {
            entry.HasFailed = true;
            DataFault.Log($"{entry.Address} cannot be loaded", fault);
        }
    }

    /// <summary>So that its first picture does not wait for it.</summary>
    private static void PutOnCard(EngineObject? asset)
    {
        if (asset is Texture texture)
            Runtime.Drawing.LoadAhead(texture);
        foreach (var page in asset is SpriteAtlas atlas ? atlas.Textures : [])
            Runtime.Drawing.LoadAhead(page);
    }

    private EngineObject? FollowFromScene(AssetAddress address)
    {
        var asset = Follow(address);
        // One that was loaded already was loaded for more than this scene.
        if ((asset is Sprite sprite ? sprite.Texture : asset) is Texture texture && !Runtime.Drawing.HasLoaded(texture))
            Runtime.Drawing.AddToPlace(texture);
        return asset;
    }

    private EngineObject? Follow(AssetAddress address) =>
        findEntry(address) is { } entry ? Load(entry, address.Part) : standIn(address);

    /// <summary>Data assets hear that they are there only when all that was loaded with them is filled.</summary>
    private void RunWhole(Action load)
    {
        m_Depth++;
        try
        {
            load();
        }
        finally
        {
            m_Depth--;
        }
        if (m_Depth > 0)
            return;
        var fresh = m_Fresh.ToArray();
        m_Fresh.Clear();
        foreach (var asset in fresh)
            Guard.Run(asset, static data => data.Loaded());
    }
}
