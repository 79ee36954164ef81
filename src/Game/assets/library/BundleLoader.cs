using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Knows all bundles there are, and opens them together with all that they need. Everything ships with the game:
/// nothing is fetched from afar.
/// </summary>
public sealed partial class BundleLoader
{
    private readonly Dictionary<string, AssetBundleHandle> m_Handles = new(StringComparer.OrdinalIgnoreCase);
    private readonly AsyncOperator<OpenBundleOperation> m_LoadBundleOperator = new(static done => done.Report());
    private HashSet<string> m_ShippedBundleNames = [];

    /// <summary>The bytes of a bundle have turned out to be there.</summary>
    public event Action<string>? OnDownloaded;

    public event Action<string>? OnLoaded;

    /// <summary>What bundles there are; stays until there is a new one.</summary>
    public BundleManifest? Manifest { get; private set; }

    /// <summary>Where the server says that the bundles are.</summary>
    public string AssetUrl { get; private set; } = "";

    /// <summary>Before the manifest is loaded: it makes the bundles known.</summary>
    public void SetShippedBundleNames(IEnumerable<string> names) => m_ShippedBundleNames = [.. names];

    /// <summary>Refused while a bundle is open.</summary>
    /// <param name="finished">Hears whether the manifest is there.</param>
    [Unbuilt("toolkit")]
    public void DownloadManifest(string assetUrl, Action<bool> finished)
    {
        var inUse = m_Handles.Values.Where(handle => handle.CurrentState != BundleState.Unloaded).ToList();
        foreach (var handle in inUse)
        {
            DebugUtils.LogError(
                $"Attempting to download new asset manifest while bundle with name [{handle.BundleName}] is "
                + $"[{handle.CurrentState}]");
        }
        if (inUse.Count > 0)
        {
            DebugUtils.LogError(
                "Skipped downloading new manifest as BundleLoader wasn't in a state to install a new manifest");
            finished(false);
            return;
        }

        m_Handles.Clear();
        AssetUrl = assetUrl;
        var manifest = AddHandle(BundleManifest.BundleName);
        manifest.Open(() => finished(Install(manifest)));
    }

    public bool BundleExists(string? bundleName) => GetBundleHandle(bundleName) is not null;

    public AssetBundleHandle? GetBundleHandle(string? bundleName) =>
        bundleName is null ? null : m_Handles.GetValueOrDefault(bundleName);

    public bool IsBundleDownloaded(string bundleName) => GetBundleHandle(bundleName) is { IsDownloaded: true };

    public bool AllDependenciesDownloaded(string bundleName) =>
        GetBundleHandle(bundleName) is { AllDependenciesDownloaded: true };

    /// <summary>Developers may have opened it before the game knows of any bundle.</summary>
    public bool AllDependenciesLoaded(string bundleName) =>
        GetBundleHandle(bundleName)?.AllDependenciesLoaded ?? Runtime.Bundles.Find(bundleName) is not null;

    /// <summary>0 to 1.</summary>
    [Unbuilt("toolkit")]
    public float GetDownloadProgressInBundle(string bundleName) => IsBundleDownloaded(bundleName) ? 1 : 0;

    /// <param name="finished">Hears in a later tick whether the bundle and all that it needs are open.</param>
    public IAsyncRequest OpenBundle(string bundleName, Action<bool> finished) =>
        Start(bundleName, downloadOnly: false, finished);

    /// <param name="finished">Hears in a later tick whether the bundle and all that it needs can be opened.</param>
    [Unbuilt("toolkit")]
    public IAsyncRequest DownloadBundle(string bundleName, Action<bool> finished) =>
        Start(bundleName, downloadOnly: true, finished);

    /// <summary>Whoever else uses it. What it needs stays open.</summary>
    /// <param name="unloadAllLoadedObjects">Ends what was loaded from it too.</param>
    public void CloseBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        if (GetBundleHandle(bundleName) is { } handle)
            handle.Close(unloadAllLoadedObjects);
        else
            Log.Warning($"Trying to close bundle with name {bundleName}, but bundle has never been opened");
    }

    /// <summary>Those of the bundles that an open bundle needs which is none of them.</summary>
    public List<string> GetBundlesReferencedByOpenBundleOutsideSet(IReadOnlyCollection<string> bundleNames)
    {
        var needed = m_Handles.Values
            .Where(handle => handle.CurrentState != BundleState.Unloaded && !bundleNames.Contains(handle.BundleName))
            .SelectMany(handle => handle.Dependencies)
            .Select(handle => handle.BundleName)
            .ToHashSet();
        return [.. bundleNames.Where(needed.Contains).Distinct()];
    }

    /// <summary>Adds the open bundles that open ones of the list need.</summary>
    public void ExpandToIncludeOpenDependencies(List<string> bundleNames)
    {
        for (var i = 0; i < bundleNames.Count; i++)
        {
            if (GetBundleHandle(bundleNames[i]) is not { } handle || handle.CurrentState == BundleState.Unloaded)
                continue;
            bundleNames.AddRange(handle.Dependencies
                .Where(needed => needed.CurrentState != BundleState.Unloaded)
                .Select(needed => needed.BundleName)
                .Except(bundleNames)
                .ToList());
        }
    }

    public void TickUpdate() => m_LoadBundleOperator.TickUpdate();

    private OpenBundleOperation Start(string bundleName, bool downloadOnly, Action<bool> finished)
    {
        var handle = GetBundleHandle(bundleName);
        if (handle is null)
            DebugUtils.LogError($"Bundle does not exist with name [{bundleName}]");
        var operation = new OpenBundleOperation(handle, downloadOnly, finished);
        m_LoadBundleOperator.AddOperation(operation);
        return operation;
    }

    private bool Install(AssetBundleHandle handle)
    {
        if (handle.Bundle is not { } bundle)
        {
            DebugUtils.LogError($"Failed to download asset manifest bundle at [{handle.BundleUrl}]");
            return false;
        }
        var manifest = bundle.Load<BundleManifest>(BundleManifest.AssetName);
        handle.Close(unloadAllLoadedObjects: false);
        if (manifest == null)
        {
            DebugUtils.LogError(
                $"Failed to load asset manifest with name [{BundleManifest.AssetName}] from manifest bundle");
            return false;
        }

        Manifest = manifest;
        var handles = manifest.Names.Select(AddHandle).ToList();
        foreach (var made in handles)
            made.Dependencies = [.. manifest.DependenciesOf(made.BundleName)!.Select(name => m_Handles[name])];
        Log.Debug($"Loaded asset manifest {BundleManifest.AssetName} from url={handle.BundleUrl}");
        return true;
    }

    private AssetBundleHandle AddHandle(string bundleName)
    {
        var handle = new AssetBundleHandle(this, bundleName, m_ShippedBundleNames.Contains(bundleName));
        m_Handles.Add(bundleName, handle);
        return handle;
    }
}
