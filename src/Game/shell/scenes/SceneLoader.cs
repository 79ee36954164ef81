using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads one scene at a time, and opens its bundle before.</summary>
public sealed class SceneLoader
{
    private Request? m_Request;

    public SceneLoader() => Runtime.Scenes.SceneLoaded += OnSceneLoaded;

    /// <summary>Nobody knows what bundles there are until the server has answered.</summary>
    public static bool CanBundlesOpen =>
        DLCController.Instance.ManifestLoader is { IsLoaded: true } or { IsLoading: true };

    public bool IsLoading => m_Request is not null;

    /// <summary>Null while the bundle is being opened, and when there is nothing to load.</summary>
    public SceneOperation? SceneAsyncLoadOp => m_Request?.Operation;

    /// <summary>Of the bundle, 0 to 1.</summary>
    public float DownloadProgress => m_Request is { Operation: null } request
        ? DLCController.Instance.BundleQueue.BundleLoader.GetDownloadProgressInBundle(request.Path.bundle!)
        : 1;

    /// <summary>Exactly one of the callbacks runs, perhaps before the call returns.</summary>
    public void LoadAsync(
        AssetPath scenePath,
        SceneLoadMode loadSceneMode,
        LoadSucceededDelegate? onLoadSucceeded,
        LoadFailedDelegate? onLoadFailed)
    {
        var request = new Request(scenePath, loadSceneMode, onLoadSucceeded, onLoadFailed);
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
        // A bundle may be open and still lack what it needs.
        var bundle = DLCController.Instance.BundleQueue.BundleLoader.GetBundleHandle(scenePath.bundle);
        if (bundle is not { AllDependenciesLoaded: false } && TryBegin(request))
            return;
        if (scenePath.HasBundle)
            OpenBundle(request);
        else
            OnSceneLoadFailed();
    }

    /// <summary>Once a frame. Looks for loads that will bring no scene any more.</summary>
    public void Update()
    {
        if (m_Request is { } request && (request.Operation?.IsDone ?? !CanBundlesOpen))
            OnSceneLoadFailed();
    }

    /// <summary>Gives up what is being loaded.</summary>
    public void OnSceneLoadFailed()
    {
        if (m_Request is not { } request)
            return;
        m_Request = null;
        request.Fail();
    }

    public void Destroy() => Runtime.Scenes.SceneLoaded -= OnSceneLoaded;

    private void OpenBundle(Request request) =>
        DLCController.Instance.BundleQueue.QueueForOpen(
            request.Path.bundle!,
            BundleQueue.kLoadPriorityUrgent,
            (_, result, _) =>
            {
                // It may have been given up meanwhile.
                if (m_Request == request && (result != OpenResult.Succeeded || !TryBegin(request)))
                    OnSceneLoadFailed();
            });

    /// <summary>False while nobody knows the scene.</summary>
    private static bool TryBegin(Request request)
    {
        var definition = Runtime.Scenes.Sources
            .Select(source => source.FindScene(request.Path.name!))
            .FirstOrDefault(static found => found is not null);
        if (definition is not null)
            request.Operation = Runtime.Scenes.Load(definition, request.Mode);
        return definition is not null;
    }

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        if (m_Request is not { } request || request.Operation?.Scene != scene)
            return;
        m_Request = null;
        request.Succeed(scene);
    }

    private static void Refuse(Request request, string reason)
    {
        DebugUtils.LogError(reason);
        request.Fail();
    }

    private sealed class Request(
        AssetPath path, SceneLoadMode mode, LoadSucceededDelegate? onSucceeded, LoadFailedDelegate? onFailed)
    {
        public AssetPath Path => path;

        public SceneLoadMode Mode => mode;

        /// <summary>Null while the bundle is being opened.</summary>
        public SceneOperation? Operation { get; set; }

        public void Succeed(Scene scene) => InvokeUtils.ProtectedInvoke(() => onSucceeded?.Invoke(path, mode, scene));

        public void Fail() => InvokeUtils.ProtectedInvoke(() => onFailed?.Invoke(path, mode));
    }
}
