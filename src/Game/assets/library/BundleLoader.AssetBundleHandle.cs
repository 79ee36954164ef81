using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class BundleLoader
{
    /// <summary>What becomes of one bundle.</summary>
    /// <param name="isShipped">Its bytes are there, as long as nobody has found them missing or damaged.</param>
    public sealed class AssetBundleHandle(BundleLoader loader, string bundleName, bool isShipped)
    {
        private readonly List<Action> m_LoadFinishedCallbacks = [];

        /// <summary>Somebody wants it open, not only looked at.</summary>
        private bool m_WillOpen = IsOpenAlready(bundleName);

        /// <summary>One who wants to keep the objects is enough.</summary>
        private bool m_UnloadAllLoadedObjects = true;

        public string BundleName => bundleName;

        public string BundleUrl => Path.Combine(Runtime.Folders.Shipped, bundleName);

        public bool IsDownloaded { get; private set; } = isShipped;

        /// <summary>All that it needs, directly and indirectly.</summary>
        public IReadOnlyList<AssetBundleHandle> Dependencies { get; internal set; } = [];

        public BundleState CurrentState { get; private set; } =
            IsOpenAlready(bundleName) ? BundleState.Loaded : BundleState.Unloaded;

        public Bundle? Bundle { get; private set; } = Runtime.Bundles.Find(bundleName);

        /// <summary>It and all that it needs.</summary>
        public bool AllDependenciesDownloaded => IsDownloaded && Dependencies.All(static needed => needed.IsDownloaded);

        /// <summary>It and all that it needs.</summary>
        public bool AllDependenciesLoaded =>
            CurrentState == BundleState.Loaded
            && Dependencies.All(static needed => needed.CurrentState == BundleState.Loaded);

        /// <param name="finished">Called at once when it is open.</param>
        public void Open(Action finished)
        {
            m_WillOpen = true;
            if (CurrentState == BundleState.Loaded)
                finished();
            else
                Load(finished);
        }

        /// <summary>Finds out whether it can be opened, if that is not known.</summary>
        public void Download(Action finished)
        {
            if (IsDownloaded)
                finished();
            else
                Load(finished);
        }

        /// <summary>One that is being opened closes once it is open, unless somebody asks for it meanwhile.</summary>
        public void Close(bool unloadAllLoadedObjects)
        {
            if (!m_WillOpen)
                Log.Warning($"Closed bundle with name [{bundleName}] that already was not open.");
            m_WillOpen = false;
            m_UnloadAllLoadedObjects &= unloadAllLoadedObjects;
            if (CurrentState == BundleState.Loaded)
                Unload();
        }

        /// <summary>A developer who looks at a single scene has opened all bundles before.</summary>
        private static bool IsOpenAlready(string name) => Runtime.Bundles.Find(name) is not null;

        private void Load(Action finished)
        {
            m_LoadFinishedCallbacks.Add(finished);
            if (CurrentState == BundleState.Loading)
                return;
            CurrentState = BundleState.Loading;
            Runtime.Bundles.Open(BundleUrl).Ended += opening => EndLoad(opening.Result);
        }

        private void EndLoad(Bundle? bundle)
        {
            Bundle = bundle;
            IsDownloaded = bundle is not null;
            if (IsDownloaded && m_WillOpen)
                CurrentState = BundleState.Loaded;
            else
                Unload();

            if (IsDownloaded)
                InvokeUtils.ProtectedInvoke(loader.OnDownloaded, bundleName);
            var callbacks = m_LoadFinishedCallbacks.ToArray();
            m_LoadFinishedCallbacks.Clear();
            foreach (var callback in callbacks)
                InvokeUtils.ProtectedInvoke(callback);
            if (CurrentState == BundleState.Loaded)
                InvokeUtils.ProtectedInvoke(loader.OnLoaded, bundleName);
        }

        private void Unload()
        {
            if (Bundle is { } bundle)
                Runtime.Bundles.Close(bundle, m_UnloadAllLoadedObjects);
            Bundle = null;
            CurrentState = BundleState.Unloaded;
            m_UnloadAllLoadedObjects = true;
            m_WillOpen = false;
        }
    }
}
