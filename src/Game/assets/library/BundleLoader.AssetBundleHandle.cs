using Marrowick.Engine;
using Marrowick.Game;

namespace Pellidor;

public sealed partial class BundleLoader
{
    /// <summary>State of one bundle.</summary>
    public sealed partial class AssetBundleHandle : ILoggable<LogCategory>
    {
        /// <summary>Fraction of the progress bar that reading the file takes.</summary>
        private const float ProgressOfFile = 0.90625f;

        private readonly List<LoadFinishedDelegate> m_LoadFinishedCallbacks = [];
        private LoadOperation<Bundle>? m_ActiveLoad;

        /// <summary>Whether any caller needs it to be opened, not only downloaded.</summary>
        private bool m_WillOpen;

        /// <summary>False as soon as one caller wants to keep the objects.</summary>
        private bool m_UnloadAllLoadedObjects = true;

        /// <param name="assetUrl">Base URL of bundles that are not shipped.</param>
        /// <param name="bundleHash">Null when unknown; such a bundle is never downloaded.</param>
        internal AssetBundleHandle(string bundleName, string assetUrl, string? bundleHash)
        {
            (BundleName, BundleHash) = (bundleName, bundleHash);
            if (IsShippedBundle(bundleName))
                ShippedBundleUrl = Path.Combine(Runtime.Folders.Shipped, bundleName);
            BundleUrl = ShippedBundleUrl ?? $"{assetUrl}/{bundleName}";
            Bundle = Runtime.Bundles.Find(bundleName);
            m_WillOpen = Bundle is not null;
            CurrentState = m_WillOpen ? State.Loaded : State.Unloaded;
            IsDownloaded = m_WillOpen || IsShippedBundle || IsVersionCached(bundleName, bundleHash);
            UpdateSummaries();
        }

        public delegate void LoadFinishedDelegate(bool success, bool loadedFromStreamingAssets, long bytesDownloaded);

        /// <summary>Raised when a bundle was downloaded or found on disk.</summary>
        [PerGame]
        public static partial event Action<string>? OnDownloaded;

        [PerGame]
        public static partial event Action<string>? OnLoaded;

        public enum State
        {
            Unloaded,
            Loading,
            Loaded,
        }

        public static bool OnDownloadedHasListeners => OnDownloadedListeners is not null;

        public static bool OnLoadedHasListeners => OnLoadedListeners is not null;

        /// <summary>Calls the listeners of both events so that an exception does not stop the others.</summary>
        public static Action<Action<string>, string>? ProtectedInvoker
        {
            get => GameState.Of<Shared>().ProtectedInvoker;
            set => GameState.Of<Shared>().ProtectedInvoker = value;
        }

        public static Predicate<AssetBundleHandle> IsHandleDownloaded { get; } = static handle => handle.IsDownloaded;

        public LogCategory LogCategory => LogCategory.Asset;

        public string BundleName { get; }

        /// <summary>File path or web URL.</summary>
        public string BundleUrl { get; }

        /// <summary>Null for a bundle from the server.</summary>
        public string? ShippedBundleUrl { get; }

        public bool IsShippedBundle => ShippedBundleUrl == BundleUrl;

        public string? BundleHash { get; }

        /// <summary>Bytes downloaded by the last load.</summary>
        public long BytesDownloaded { get; private set; }

        /// <summary>True while the file is on disk and not known to be damaged.</summary>
        public bool IsDownloaded { get; private set; }

        /// <summary>Includes the bundle itself.</summary>
        public bool AllDependenciesDownloaded { get; private set; }

        /// <summary>Includes the bundle itself.</summary>
        public bool AllDependenciesLoaded { get; private set; }

        /// <summary>Direct and indirect dependencies.</summary>
        public List<AssetBundleHandle> Dependencies { get; } = [];

        /// <summary>Bundles that depend on this one.</summary>
        public List<AssetBundleHandle> ReferencesFrom { get; } = [];

        public State CurrentState { get; private set; }

        public Bundle? Bundle { get; private set; }

        public static bool SummarizeAllDependenciesDownloaded(IEnumerable<AssetBundleHandle> handles) =>
            handles.All(static handle => handle.AllDependenciesDownloaded);

        /// <summary>Returns whether the filter accepts the bundle and all its dependencies.</summary>
        public bool AllDependencies(Predicate<AssetBundleHandle> handleFilter) =>
            handleFilter(this) && Dependencies.TrueForAll(handleFilter);

        /// <param name="finished">Called synchronously when it is already open.</param>
        public void Open(LoadFinishedDelegate? finished)
        {
            m_WillOpen = true;
            if (CurrentState == State.Loaded)
                finished?.Invoke(true, false, 0);
            else
                Load(finished);
        }

        /// <summary>Reads a shipped bundle only if it was missing or damaged before.</summary>
        public void Download(LoadFinishedDelegate? finished)
        {
            if (IsDownloaded)
                finished?.Invoke(true, false, 0);
            else
                Load(finished);
        }

        /// <summary>If the bundle is being opened, it is closed afterwards unless another caller needs it.</summary>
        public void Close(bool unloadAllLoadedObjects)
        {
            if (!m_WillOpen)
                Log.LogWarning(this, $"Closed bundle with name [{BundleName}] that already was not open.");
            m_WillOpen = false;
            m_UnloadAllLoadedObjects &= unloadAllLoadedObjects;
            if (CurrentState == State.Loaded)
                Unload();
        }

        /// <summary>Returns 0 to 1.</summary>
        public float GetDownloadProgressInBundle() =>
            IsDownloaded ? 1 : (m_ActiveLoad?.Progress ?? 0) * (IsShippedBundle ? ProgressOfFile : 1);

        /// <summary>Updates the state of this bundle only.</summary>
        internal void UpdateSummaries()
        {
            AllDependenciesDownloaded = AllDependencies(IsHandleDownloaded);
            AllDependenciesLoaded = AllDependencies(static handle => handle.CurrentState == State.Loaded);
        }

        private void Load(LoadFinishedDelegate? finished)
        {
            if (finished is not null)
                m_LoadFinishedCallbacks.Add(finished);
            if (CurrentState == State.Loading)
                return;
            CurrentState = State.Loading;
            m_ActiveLoad = IsShippedBundle ? Runtime.Bundles.Open(BundleUrl) : Fetch();
            if (m_ActiveLoad is null)
                EndLoad(null);
            else
                m_ActiveLoad.Ended += EndLoad;
        }

        /// <summary>Returns null when the bundle cannot be verified.</summary>
        private LoadOperation<Bundle>? Fetch()
        {
            if (BundleHash is not null && Uri.TryCreate(BundleUrl, UriKind.Absolute, out var address)
                && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps))
                return Runtime.BundleCache.Open(address, BundleName, BundleHash);
            Log.LogError(this, $"There is no web address or no hash for [{BundleUrl}]");
            return null;
        }

        private void EndLoad(LoadOperation<Bundle>? load)
        {
            m_ActiveLoad = null;
            Bundle = load?.Result;
            BytesDownloaded = load?.BytesReceived ?? 0;
            IsDownloaded = Bundle is not null;
            if (IsDownloaded && m_WillOpen)
                CurrentState = State.Loaded;
            else
                Unload();
            Summarize();

            var success = IsDownloaded;
            if (success)
                Raise(OnDownloadedListeners);
            // Copied, because callbacks may request the bundle again. The last caller is notified first.
            var callbacks = m_LoadFinishedCallbacks.ToArray();
            m_LoadFinishedCallbacks.Clear();
            foreach (var callback in callbacks.Reverse())
                InvokeUtils.ProtectedInvoke(() => callback(success, IsShippedBundle, BytesDownloaded));
            if (CurrentState == State.Loaded)
                Raise(OnLoadedListeners);
        }

        private void Unload()
        {
            if (Bundle is { } bundle)
                Runtime.Bundles.Close(bundle, m_UnloadAllLoadedObjects);
            Bundle = null;
            CurrentState = State.Unloaded;
            m_UnloadAllLoadedObjects = true;
            m_WillOpen = false;
            Summarize();
        }

        private void Summarize()
        {
            UpdateSummaries();
            ReferencesFrom.ForEach(static user => user.UpdateSummaries());
        }

        private void Raise(Action<string>? listeners)
        {
            if (listeners is null)
                return;
            if (ProtectedInvoker is { } invoker)
                invoker(listeners, BundleName);
            else
                listeners(BundleName);
        }
    }
}
