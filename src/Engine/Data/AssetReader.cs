using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Marrowick.Engine;

/// <summary>Loads assets and scenes from the open bundles, with everything to which they refer.</summary>
/// <param name="standIn">Returns a placeholder for an asset that may be loaded later, or null.</param>
internal sealed class AssetReader(
    ClassTable classes, Func<AssetAddress, AssetEntry?> findEntry, Func<AssetAddress, EngineObject?> standIn)
{
    private readonly List<DataAsset> m_Fresh = [];
    private int m_Depth;

    /// <summary>
    /// True while a scene is being loaded. Textures that only its templates use are then not uploaded in advance, as
    /// many are never shown.
    /// </summary>
    private bool m_IsBuildingScene;

    /// <param name="part">A part of the asset; "" for the asset itself.</param>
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

    /// <summary>
    /// Decodes the asset and everything that it refers to, directly or indirectly. Runs on a worker thread.
    /// </summary>
    public void Prepare(AssetEntry entry)
    {
        if (entry.Prepare() is JsonElement content)
            PrepareReferences(content);
    }

    /// <summary>
    /// Decodes everything that the content refers to, directly or indirectly. Runs on a worker thread.
    /// </summary>
    /// <param name="withClasses">
    /// Also prepares the classes that it names. This takes longer than it saves when somebody waits for the result.
    /// </param>
    public References PrepareReferences(JsonElement content, bool withClasses = false)
    {
        var waiting = new Stack<(JsonElement Element, bool IsDirect)>([(content, true)]);
        var (missing, direct) = (new OrderedDictionary<AssetEntry, bool>(), new HashSet<AssetAddress>());
        while (waiting.TryPop(out var next))
        {
            var (element, isDirect) = next;
            if (element.ValueKind == JsonValueKind.Array)
            {
                foreach (var item in element.EnumerateArray())
                    waiting.Push((item, isDirect));
            }
            else if (element.ValueKind == JsonValueKind.Object)
            {
                foreach (var property in element.EnumerateObject())
                {
                    waiting.Push((property.Value, isDirect));
                    if (withClasses && property.NameEquals("$class"))
                        PrepareClass(property.Value);
                    if (!property.NameEquals("$asset") || AddressIn(element, property.Value) is not { } address)
                        continue;
                    if (isDirect)
                        direct.Add(address);
                    if (findEntry(address) is { Asset: null } entry && missing.TryAdd(entry, true)
                        && entry.Prepare() is JsonElement inner)
                        waiting.Push((inner, false));
                }
            }
        }
        // Assets that others refer to come first, so that few are loaded at a time.
        return new References(missing.Keys.Reverse(), direct);
    }

    /// <summary>Loads an asset that a scene will need. Its textures are uploaded only if the scene shows them.</summary>
    public void LoadForScene(AssetEntry entry)
    {
        m_IsBuildingScene = true;
        try
        {
            Load(entry);
        }
        finally
        {
            m_IsBuildingScene = false;
        }
    }

    /// <summary>Uploads the texture that a scene will show at this address, if there is one.</summary>
    public void UploadForScene(AssetAddress address)
    {
        if (findEntry(address) is not null && FollowFromScene(address) is var asset
            && (asset is Sprite sprite ? sprite.Texture : asset) is Texture texture && !Runtime.Drawing.HasLoaded(texture))
            Runtime.Drawing.LoadAhead(texture);
    }

    private static AssetAddress? AddressIn(JsonElement reference, JsonElement address) =>
        address.ValueKind == JsonValueKind.String
            ? AssetAddress.Parse(
                address.GetString()!, reference.TryGetProperty("$part", out var part) ? part.GetString() ?? "" : "")
            : null;

    private void PrepareClass(JsonElement name)
    {
        if (name.ValueKind == JsonValueKind.String && classes.Find(name.GetString()!) is { } type)
            TypeShape.For(type).Prepare();
    }

    private void Make(AssetEntry entry)
    {
        try
        {
            // Chains of references are followed recursively.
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

    /// <summary>Uploads textures, so that their first use does not delay a frame.</summary>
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
        // A texture that was loaded before does not belong to this scene alone.
        if ((asset is Sprite sprite ? sprite.Texture : asset) is Texture texture && !Runtime.Drawing.HasLoaded(texture))
            Runtime.Drawing.AddToPlace(texture);
        return asset;
    }

    private EngineObject? Follow(AssetAddress address) =>
        findEntry(address) is { } entry ? Load(entry, address.Part) : standIn(address);

    /// <summary>
    /// Runs a load. <see cref="DataAsset.Loaded"/> is called only when everything loaded with it has been filled.
    /// </summary>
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

    /// <param name="Missing">Assets that are not loaded yet, in the order in which they are best loaded.</param>
    /// <param name="Direct">What the content itself refers to.</param>
    public readonly record struct References(IEnumerable<AssetEntry> Missing, IEnumerable<AssetAddress> Direct);
}
