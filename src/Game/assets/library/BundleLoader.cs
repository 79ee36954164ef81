using Marrowick.Engine;
using Marrowick.Game;

namespace Pellidor;

/// <summary>
/// Knows all bundles and opens them with their dependencies. Bundles that are not shipped with the game are downloaded
/// from the asset server.
/// </summary>
public sealed partial class BundleLoader : ILoggable<LogCategory>
{
    public const string MANIFEST_BUNDLE_NAME = BundleManifest.BundleName;
    public const string MANIFEST_ASSET_NAME = BundleManifest.AssetName;

    /// <summary>Keyed by name, ignoring case.</summary>
    private readonly Dictionary<string, AssetBundleHandle> m_CachedBundleHandles = new(StringComparer.OrdinalIgnoreCase);

    private readonly AsyncOperator<OpenBundleOperation> m_LoadBundleOperator;
    private string[] m_CachedBundleNames = [];

    public BundleLoader() => m_LoadBundleOperator = new AsyncOperator<OpenBundleOperation>(BundleRequestFinished);

    public LogCategory LogCategory => LogCategory.Asset;

    /// <summary>Manifest of all bundles; kept until a new one is loaded.</summary>
    public BundleManifest? Manifest { get; set; }

    /// <summary>Base URL of the bundles on the server.</summary>
    public string AssetUrl { get; private set; } = "";

    /// <summary>Sets the names of bundles shipped with the game. Call before the manifest is loaded.</summary>
    public static void SetShippedBundleNames(IEnumerable<string> bundleNames) =>
        GameState.Of<Shared>().ShippedBundleNames = [.. bundleNames];

    /// <summary>Always true for the manifest, which contains the hashes of all others.</summary>
    public static bool IsShippedBundle(string bundleName) =>
        bundleName == MANIFEST_BUNDLE_NAME || GameState.Of<Shared>().ShippedBundleNames.Contains(bundleName);

    /// <summary>Fails while a bundle is open.</summary>
    /// <param name="finished">Receives whether the manifest was loaded.</param>
    public void DownloadManifest(string assetUrl, Action<bool> finished)
    {
        var inUse = m_CachedBundleHandles.Values
            .Where(static handle => handle.CurrentState != AssetBundleHandle.State.Unloaded).ToList();
        foreach (var handle in inUse)
        {
            Log.LogError(
                this,
                $"Attempting to download new asset manifest while bundle with name [{handle.BundleName}] is "
                + $"[{handle.CurrentState}]");
        }
        if (inUse.Count > 0)
        {
            Log.LogError(
                this, "Skipped downloading new manifest as BundleLoader wasn't in a state to install a new manifest");
            finished(false);
            return;
        }

        m_CachedBundleHandles.Clear();
        m_CachedBundleNames = [];
        AssetUrl = assetUrl;
        var manifest = AddHandle(MANIFEST_BUNDLE_NAME, bundleHash: null);
        manifest.Open((_, _, _) => finished(Install(manifest)));
    }

    public bool BundleExists(string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName))
            return false;
        if (m_CachedBundleNames.Length == 0 && !IsOpenAlready(bundleName))
        {
            Log.LogInfo(
                this,
                $"Attempted to check if bundle with name [{bundleName}] exists without "
                + $"{(Manifest == null ? "a loaded manifest" : "any cached bundle names")}. "
                + "This state is normal before the manifest has been downloaded.");
        }
        return m_CachedBundleNames.Contains(bundleName) || IsOpenAlready(bundleName);
    }

    /// <summary>Returns null and logs an error for an unknown bundle.</summary>
    public AssetBundleHandle? GetBundleHandle(string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName))
            return null;
        var handle = FindHandle(bundleName);
        if (handle is null)
        {
            Log.LogError(this, Manifest == null
                ? $"Tried to create bundle handle for bundle with name [{bundleName}], but Manifest was not loaded"
                : $"Attempted to get bundle with name [{bundleName}], but not found in cache. Does bundle exist? "
                    + "Was the cache populated and not cleared? "
                    + $"Number of cached bundle handles: {m_CachedBundleHandles.Count}. "
                    + $"Number of cached bundle names: {m_CachedBundleNames.Length}. "
                    + "Bundle not found in name cache.");
        }
        return handle;
    }

    /// <summary>Skips unknown bundles.</summary>
    public void GetBundleHandles(IEnumerable<string> bundleNames, List<AssetBundleHandle> outHandles)
    {
        foreach (var name in bundleNames)
        {
            if (GetBundleHandle(name) is { } handle)
                outHandles.Add(handle);
        }
    }

    public bool IsBundleDownloaded(string bundleName) =>
        Manifest != null && (FindHandle(bundleName)?.IsDownloaded ?? IsShippedBundle(bundleName))
        || IsOpenAlready(bundleName);

    public bool AllDependenciesDownloaded(string bundleName) =>
        FindHandle(bundleName) is { AllDependenciesDownloaded: true };

    public bool AllDependenciesLoaded(string bundleName) => FindHandle(bundleName) is { AllDependenciesLoaded: true };

    public bool IsBundleOpened(string bundleName) =>
        FindHandle(bundleName) is { CurrentState: AssetBundleHandle.State.Loaded };

    /// <summary>Returns null when it is not open.</summary>
    public Bundle? GetBundle(string bundleName) => FindHandle(bundleName)?.Bundle;

    /// <summary>Returns 0 to 1.</summary>
    public float GetDownloadProgressInBundle(string bundleName) =>
        Manifest == null ? 0 : FindHandle(bundleName)?.GetDownloadProgressInBundle() ?? 0;

    /// <summary>Returns whether this version was downloaded before.</summary>
    public static bool IsVersionCached(string bundleName, string? bundleHash) =>
        bundleHash is not null && Runtime.BundleCache.Holds(bundleName, bundleHash);

    /// <param name="finished">
    /// Called on a later tick. Receives whether the bundle and its dependencies are open.
    /// </param>
    public IAsyncRequest OpenBundle(string bundleName, BundleFinishedDelegate finished) =>
        Start(bundleName, downloadOnly: false, finished);

    /// <param name="finished">
    /// Called on a later tick. Receives whether the bundle and its dependencies are on disk.
    /// </param>
    public IAsyncRequest DownloadBundle(string bundleName, BundleFinishedDelegate finished) =>
        Start(bundleName, downloadOnly: true, finished);

    /// <summary>Closes the bundle even if it is still in use. Its dependencies stay open.</summary>
    /// <param name="unloadAllLoadedObjects">Whether to destroy objects loaded from it.</param>
    public void CloseBundle(string bundleName, bool unloadAllLoadedObjects)
    {
        if (FindHandle(bundleName) is { } handle)
            handle.Close(unloadAllLoadedObjects);
        else
            Log.LogWarning(
                this, $"Trying to close bundle with name {bundleName}, but bundle has never been opened");
    }

    /// <summary>Returns those of the given bundles on which an open bundle outside of the list depends.</summary>
    public List<string> GetBundlesReferencedByOpenBundleOutsideSet(IReadOnlyCollection<string> bundleNames) =>
    [
        .. bundleNames.Distinct().Where(name => FindHandle(name)?.ReferencesFrom.Exists(user =>
            user.CurrentState != AssetBundleHandle.State.Unloaded && !bundleNames.Contains(user.BundleName)) == true),
    ];

    /// <summary>Adds the open dependencies of all open bundles in the list.</summary>
    public void ExpandToIncludeOpenDependencies(List<string> bundleNames)
    {
        for (var i = 0; i < bundleNames.Count; i++)
        {
            if (FindHandle(bundleNames[i]) is not { CurrentState: not AssetBundleHandle.State.Unloaded } handle)
                continue;
            foreach (var needed in handle.Dependencies)
            {
                if (needed.CurrentState != AssetBundleHandle.State.Unloaded && !bundleNames.Contains(needed.BundleName))
                    bundleNames.Add(needed.BundleName);
            }
        }
    }

    /// <summary>
    /// Requires that the bundle and its dependencies are open, as the asset would be incomplete otherwise.
    /// </summary>
    /// <param name="bundleName">Empty for built-in assets.</param>
    public T? LoadAssetFromBundleImmediate<T>(
        string? bundleName, string assetName, bool instantiateIfPrefab, bool failSilently) where T : EngineObject
    {
        var isBuiltIn = string.IsNullOrEmpty(bundleName);
        var handle = isBuiltIn ? null : FindHandle(bundleName!);
        var bundle = isBuiltIn ? Runtime.Bundles.BuiltIn : handle is { AllDependenciesLoaded: true } ? handle.Bundle : null;
        var found = bundle?.Load(assetName, typeof(T));
        if (found == null)
        {
            if (!failSilently)
            {
                var failure = $"Failed to immediately (synchronously) load asset '{assetName}' from bundle "
                    + $"'{(isBuiltIn ? "<none>" : bundleName)}' with type '{typeof(T).Name}'";
                Log.LogError(this, bundle is null
                    ? $"{failure} because the bundle either does not exist or it is not currently opened. "
                        + $"bundleHandle '{handle}'"
                    : $"{failure}! Does this particular asset exist?");
            }
            return null;
        }
        var template = instantiateIfPrefab ? found as SceneObject : null;
        if (template != null)
            found = template.Copy();
        var asset = found as T;
        if (asset != null)
            return asset;
        Log.LogError(
            this,
            $"Loaded asset '{assetName}' but failed to cast it to type '{typeof(T).Name}' so overall load operation "
            + $"fails! Actual object type is '{found.GetType().Name}'!");
        return null;
    }

    public void TickUpdate() => m_LoadBundleOperator.TickUpdate();

    /// <summary>Returns true when a developer has opened all bundles to test a single scene.</summary>
    private static bool IsOpenAlready(string bundleName) => Runtime.Bundles.Find(bundleName) is not null;

    private AssetBundleHandle? FindHandle(string bundleName) =>
        m_CachedBundleHandles.TryGetValue(bundleName, out var known) ? known
        : IsOpenAlready(bundleName) ? new AssetBundleHandle(bundleName, "", null)
        : null;

    private OpenBundleOperation Start(string bundleName, bool downloadOnly, BundleFinishedDelegate finished)
    {
        var handle = FindHandle(bundleName);
        if (handle is null)
            Log.LogError(this, $"Bundle does not exist with name [{bundleName}]");
        var operation = new OpenBundleOperation(handle, downloadOnly, finished);
        m_LoadBundleOperator.AddOperation(operation);
        return operation;
    }

    private void BundleRequestFinished(OpenBundleOperation operation)
    {
        if (operation.WasAborted)
            return;
        var handle = operation.BundleHandle;
        if (operation.WasError && handle is not null)
            Log.LogError(this, $"Failed to load bundle at [{handle.BundleUrl}] with hash [{handle.BundleHash}]");
        operation.Finished?.Invoke(
            operation.WasError ? null : handle!.Bundle,
            !operation.WasError,
            handle is { IsShippedBundle: true },
            handle?.BytesDownloaded ?? 0);
    }

    private bool Install(AssetBundleHandle handle)
    {
        if (handle.Bundle is not { } bundle)
        {
            Log.LogError(this, $"Failed to download asset manifest bundle at [{handle.BundleUrl}]");
            return false;
        }
        var manifest = bundle.Load<BundleManifest>(MANIFEST_ASSET_NAME);
        handle.Close(unloadAllLoadedObjects: false);
        if (manifest == null)
        {
            Log.LogError(
                this, $"Failed to load asset manifest with name [{MANIFEST_ASSET_NAME}] from manifest bundle");
            return false;
        }

        Manifest = manifest;
        m_CachedBundleNames = [.. manifest.Names];
        foreach (var name in m_CachedBundleNames)
            AddHandle(name, manifest.HashOf(name));
        foreach (var name in m_CachedBundleNames)
        {
            var user = m_CachedBundleHandles[name];
            foreach (var needed in manifest.DependenciesOf(name)!.Select(needed => m_CachedBundleHandles[needed]))
            {
                user.Dependencies.Add(needed);
                needed.ReferencesFrom.Add(user);
            }
        }
        foreach (var made in m_CachedBundleHandles.Values)
            made.UpdateSummaries();
        Log.LogInfo(this, $"Loaded asset manifest {MANIFEST_ASSET_NAME} from url={handle.BundleUrl}");
        return true;
    }

    private AssetBundleHandle AddHandle(string bundleName, string? bundleHash) =>
        m_CachedBundleHandles[bundleName] = new AssetBundleHandle(bundleName, AssetUrl, bundleHash);

    /// <summary>State shared by all bundles.</summary>
    private sealed class Shared
    {
        public HashSet<string> ShippedBundleNames = [];
        public Action<Action<string>, string>? ProtectedInvoker;
    }
}
