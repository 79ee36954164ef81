using Marrowick.Engine;
using Marrowick.Game;

namespace Pellidor;

/// <summary>Loads single assets. Subclasses may leave built-in ones to this class.</summary>
public abstract class AAssetLoader : ILoggable<LogCategory>
{
    private readonly AsyncOperator<LoadResourceOp> m_LoadFallbackOperator;

    protected AAssetLoader(AssetIdCache assetIdCache)
    {
        AssetIdCache = assetIdCache;
        m_LoadFallbackOperator = new AsyncOperator<LoadResourceOp>(LoadFallbackOpFinished);
    }

    public virtual LogCategory LogCategory => LogCategory.Asset;

    public virtual int NumActiveRequests => m_LoadFallbackOperator.NumActiveOperations;

    protected AssetIdCache AssetIdCache { get; }

    protected AssetHandle.Factory AssetHandleFactory { get; } = new();

    /// <param name="persistent">Keep the bundle open when the asset is released.</param>
    /// <param name="finished">Called on a later tick. Receives null when the asset does not exist.</param>
    public abstract IAsyncRequest LoadAssetAsync(
        string assetId, Type? assetType, bool persistent, bool instantiateIfPrefab, Action<AssetHandle?>? finished);

    public abstract void UnloadAsset(AssetHandle assetHandle);

    /// <summary>Returns null when it is not available.</summary>
    public abstract T? LoadAssetImmediate<T>(string assetId, bool instantiateIfPrefab, bool failSilently)
        where T : EngineObject;

    /// <summary>Used by loaders that read an editor's files.</summary>
    public abstract string? GetEditorAssetPath(string assetId);

    public virtual void TickUpdate() => m_LoadFallbackOperator.TickUpdate();

    protected void RequestFallback(AssetLoadRequest request) =>
        m_LoadFallbackOperator.AddOperation(new LoadResourceOp(request));

    protected static void CloseRequest(AssetLoadRequest request) => request.Close();

    private void LoadFallbackOpFinished(LoadResourceOp operation)
    {
        var request = operation.Request!;
        var id = request.AssetId;
        if (!operation.WasAborted && operation.WasError)
        {
            Log.LogError(this, $"Failed to load asset with id [{id}]. (Is it in an atlas?)");
            if (id.BundleName is { } bundle && !bundle.StartsWith("bundle_", StringComparison.Ordinal))
                Log.LogError(this, "FYI, bundle name {0} does not start with 'bundle_'. Is this intentional?", bundle);
            InvokeUtils.ProtectedInvoke(request.Finished, null);
        }
        else if (!operation.WasAborted)
        {
            InvokeUtils.ProtectedInvoke(request.Finished, AssetHandleFactory.CreateAsset(
                id, operation.Asset, persistent: true, request.InstantiateIfPrefab));
        }
        CloseRequest(request);
    }
}
