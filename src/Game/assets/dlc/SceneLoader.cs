using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads one scene at a time, after opening its bundle.</summary>
public sealed class SceneLoader
{
    private readonly DLCController m_DLCController;
    private Request? m_Request;

    public SceneLoader(DLCController dlcController)
    {
        m_DLCController = dlcController;
        Runtime.Scenes.SceneLoaded += OnSceneLoaded;
    }

    /// <summary>False until the server has responded, because the bundles are unknown before that.</summary>
    public bool CanBundlesOpen => m_DLCController.ManifestLoader is { IsLoaded: true } or { IsLoading: true };

    public bool IsLoading => m_Request is not null;

    /// <summary>Null while the bundle is being opened, and when nothing is loading.</summary>
    public SceneOperation? SceneAsyncLoadOp => m_Request?.Operation;

    /// <summary>Progress of the bundle, 0 to 1.</summary>
    public float DownloadProgress => m_Request is { Operation: null } request
        ? m_DLCController.BundleQueue.BundleLoader.GetDownloadProgressInBundle(request.Path.bundle!)
        : 1;

    /// <summary>Exactly one of the first two callbacks is called, possibly synchronously.</summary>
    /// <param name="onLoadStarted">Called when the bundle is open and the scene itself starts to load.</param>
    public void LoadAsync(
        AssetPath scenePath,
        SceneLoadMode loadSceneMode,
        LoadSucceededDelegate? onLoadSucceeded,
        LoadFailedDelegate? onLoadFailed,
        Action? onLoadStarted = null)
    {
        var request = new Request(scenePath, loadSceneMode, onLoadSucceeded, onLoadFailed, onLoadStarted);
        if (m_Request is { } other)
        {
            Refuse(
                request,
                $"SceneLoader.LoadAsync: Can't load '{scenePath.GetDisplayName()}' because another scene is already "
                + $"loading! The currently loading scene is '{other.Path.GetDisplayName()}'!");
            return;
        }
        if (!scenePath.IsValid)
        {
            Refuse(request, $"SceneLoader.LoadAsync: Can't load invalid path '{scenePath.GetDisplayName()}'!");
            return;
        }
        m_Request = request;
        // Try without opening first, as some sources have no bundles. An open bundle may still lack dependencies.
        if ((!IsHalfOpen(scenePath.bundle) && TryBegin(request)) || m_Request != request)
            return;
        if (scenePath.HasBundle)
            OpenBundle(request);
        else
            OnSceneLoadFailed();
    }

    /// <summary>Called once a frame, to detect loads that have failed.</summary>
    public void Update()
    {
        if (m_Request is { } request && (request.Operation?.IsDone ?? !CanBundlesOpen))
            OnSceneLoadFailed();
    }

    /// <summary>Cancels the current load.</summary>
    public void OnSceneLoadFailed()
    {
        if (m_Request is not { } request)
            return;
        m_Request = null;
        request.Fail();
    }

    public void Destroy() => Runtime.Scenes.SceneLoaded -= OnSceneLoaded;

    private bool IsHalfOpen(string? bundle) =>
        !string.IsNullOrEmpty(bundle)
        && m_DLCController.BundleQueue is var queue
        && queue.BundleLoader.IsBundleOpened(bundle)
        && !queue.IsOpened(bundle);

    private void OpenBundle(Request request)
    {
        var isReported = OpenBundleMetric.Begin(request.Path.bundle!, startsTrace: true);
        m_DLCController.BundleQueue.QueueForOpen(
            request.Path.bundle!,
            BundleQueue.kLoadPriorityUrgent,
            (bundle, result, breadcrumb) =>
            {
                if (isReported)
                    OpenBundleMetric.End(bundle, result, breadcrumb);
                // The request may have been cancelled in the meantime.
                if (m_Request == request && (result != OpenResult.Succeeded || !TryBegin(request)))
                    OnSceneLoadFailed();
            });
    }

    /// <summary>Returns false while the scene is unknown.</summary>
    private static bool TryBegin(Request request)
    {
        var definition = Runtime.Scenes.Sources
            .Select(source => source.FindScene(request.Path.name!))
            .FirstOrDefault(static found => found is not null);
        if (definition is null)
            return false;
        InvokeUtils.ProtectedInvoke(request.OnStarted);
        request.Operation = Runtime.Scenes.Load(definition, request.Mode);
        return true;
    }

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        if (m_Request is not { } request || request.Operation?.Scene != scene)
            return;
        m_Request = null;
        request.Succeed(scene);
    }

    private void Refuse(Request request, string reason)
    {
        DebugUtils.LogError(
            reason, blamedMethodName: $"SceneLoader.{(m_Request?.Path ?? default).FormatMethodName()}");
        request.Fail();
    }

    private sealed class Request(
        AssetPath path,
        SceneLoadMode mode,
        LoadSucceededDelegate? onSucceeded,
        LoadFailedDelegate? onFailed,
        Action? onStarted)
    {
        public AssetPath Path => path;

        public SceneLoadMode Mode => mode;

        public Action? OnStarted => onStarted;

        /// <summary>Null while the bundle is being opened.</summary>
        public SceneOperation? Operation { get; set; }

        public void Succeed(Scene scene) => Tell(
            () => onSucceeded?.Invoke(path, mode, scene),
            $"SceneLoader.NotifyLoadSucceeded: Uncaught exception for '{path.GetDisplayName()}'!");

        public void Fail() => Tell(
            () => onFailed?.Invoke(path, mode),
            "SceneLoader.NotifyLoadFailed: Uncaught exception while notifying a delegate that the load for '"
            + path.GetDisplayName() + "' has failed!");

        private static void Tell(Action tell, string message)
        {
            try
            {
                tell();
            }
            catch (Exception fault)
            {
                DebugUtils.LogError(message, forwardedException: fault);
            }
        }
    }
}
