using Marrowick.Engine;
using Marrowick.Game;

namespace Pellidor;

public sealed partial class BundleLoader
{
    /// <summary>What becomes of one bundle.</summary>
    public sealed class AssetBundleHandle : ILoggable<LogCategory>
    {
        /// <summary>The share of the loading bar that reading a file takes.</summary>
        private const float ProgressOfFile = 0.90625f;

        private readonly List<LoadFinishedDelegate> m_LoadFinishedCallbacks = [];
        private LoadOperation<Bundle>? m_ActiveLoad;

        /// <summary>Somebody wants it open, not only downloaded.</summary>
        private bool m_WillOpen;

        /// <summary>One who wants to keep the objects is enough.</summary>
        private bool m_UnloadAllLoadedObjects = true;

        /// <param name="assetUrl">Where the server has all that does not ship.</param>
        /// <param name="bundleHash">Null for one that nobody can check: it is never taken from a server.</param>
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

        /// <summary>A bundle has come, or has turned out to be here.</summary>
        public static event Action<string>? OnDownloaded
        {
            add => GameState.Of<Shared>().OnDownloaded += value;
            remove => GameState.Of<Shared>().OnDownloaded -= value;
        }

        public static event Action<string>? OnLoaded
        {
            add => GameState.Of<Shared>().OnLoaded += value;
            remove => GameState.Of<Shared>().OnLoaded -= value;
        }

        public enum State
        {
            Unloaded,
            Loading,
            Loaded,
        }

        public static bool OnDownloadedHasListeners => GameState.Of<Shared>().OnDownloaded is not null;

        public static bool OnLoadedHasListeners => GameState.Of<Shared>().OnLoaded is not null;

        /// <summary>Calls the listeners of both events so that one who fails stops nobody.</summary>
        public static Action<Action<string>, string>? ProtectedInvoker
        {
            get => GameState.Of<Shared>().ProtectedInvoker;
            set => GameState.Of<Shared>().ProtectedInvoker = value;
        }

        public static Predicate<AssetBundleHandle> IsHandleDownloaded { get; } = static handle => handle.IsDownloaded;

        public LogCategory LogCategory => LogCategory.Asset;

        public string BundleName { get; }

        /// <summary>A file or a web address.</summary>
        public string BundleUrl { get; }

        /// <summary>Null for one that comes from the server.</summary>
        public string? ShippedBundleUrl { get; }

        public bool IsShippedBundle => ShippedBundleUrl == BundleUrl;

        public string? BundleHash { get; }

        /// <summary>With the last load.</summary>
        public long BytesDownloaded { get; private set; }

        /// <summary>Its bytes are here, as long as nobody has found them missing or damaged.</summary>
        public bool IsDownloaded { get; private set; }

        /// <summary>It and all that it needs.</summary>
        public bool AllDependenciesDownloaded { get; private set; }

        /// <summary>It and all that it needs.</summary>
        public bool AllDependenciesLoaded { get; private set; }

        /// <summary>All that it needs, directly and indirectly.</summary>
        public List<AssetBundleHandle> Dependencies { get; } = [];

        /// <summary>All that need it.</summary>
        public List<AssetBundleHandle> ReferencesFrom { get; } = [];

        public State CurrentState { get; private set; }

        public Bundle? Bundle { get; private set; }

        public static bool SummarizeAllDependenciesDownloaded(IEnumerable<AssetBundleHandle> handles) =>
            handles.All(static handle => handle.AllDependenciesDownloaded);

        /// <summary>Asks about it and then about all that it needs, until the answer is no.</summary>
        public bool AllDependencies(Predicate<AssetBundleHandle> handleFilter) =>
            handleFilter(this) && Dependencies.TrueForAll(handleFilter);

        /// <param name="finished">Called at once when it is open.</param>
        public void Open(LoadFinishedDelegate? finished)
        {
            m_WillOpen = true;
            if (CurrentState == State.Loaded)
                finished?.Invoke(true, false, 0);
            else
                Load(finished);
        }

        /// <summary>One that ships is only read if it was found missing or damaged before.</summary>
        public void Download(LoadFinishedDelegate? finished)
        {
            if (IsDownloaded)
                finished?.Invoke(true, false, 0);
            else
                Load(finished);
        }

        /// <summary>One that is being opened closes once it is open, unless somebody asks for it meanwhile.</summary>
        public void Close(bool unloadAllLoadedObjects)
        {
            if (!m_WillOpen)
                Log.LogWarning(this, $"Closed bundle with name [{BundleName}] that already was not open.");
            m_WillOpen = false;
            m_UnloadAllLoadedObjects &= unloadAllLoadedObjects;
            if (CurrentState == State.Loaded)
                Unload();
        }

        /// <summary>0 to 1.</summary>
        public float GetDownloadProgressInBundle() =>
            IsDownloaded ? 1 : (m_ActiveLoad?.Progress ?? 0) * (IsShippedBundle ? ProgressOfFile : 1);

        /// <summary>Of it alone.</summary>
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

        /// <summary>Null when there is no safe way to do so.</summary>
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
                Raise(GameState.Of<Shared>().OnDownloaded);
            // One of them may ask for it again. The last who came hears first.
            var callbacks = m_LoadFinishedCallbacks.ToArray();
            m_LoadFinishedCallbacks.Clear();
            foreach (var callback in callbacks.Reverse())
                InvokeUtils.ProtectedInvoke(() => callback(success, IsShippedBundle, BytesDownloaded));
            if (CurrentState == State.Loaded)
                Raise(GameState.Of<Shared>().OnLoaded);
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
