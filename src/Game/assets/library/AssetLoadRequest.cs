namespace Pellidor;

/// <summary>What one caller wants to have loaded. He hears of it at most once.</summary>
public sealed class AssetLoadRequest(
    AssetId assetId, Type? assetType, bool persistent, bool instantiateIfPrefab, Action<AssetHandle?>? finished)
    : IAsyncRequest
{
    public AssetId AssetId => assetId;

    /// <summary>Null for any.</summary>
    public Type? AssetType => assetType;

    /// <summary>Its bundle stays open when the asset is given back.</summary>
    public bool Persistent => persistent;

    /// <summary>The caller gets a copy of a template, not the template.</summary>
    public bool InstantiateIfPrefab => instantiateIfPrefab;

    public Action<AssetHandle?>? Finished { get; private set; } = finished;

    /// <summary>The operation that serves it at the moment.</summary>
    internal IAsyncRequest? CurrentRequest { get; set; }

    public void Abort(Action? aborted = null) => CurrentRequest?.Abort(aborted);

    internal void Close() => Finished = null;
}
