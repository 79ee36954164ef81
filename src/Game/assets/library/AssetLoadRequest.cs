namespace Pellidor;

/// <summary>Request for an asset. Its callback is called at most once.</summary>
public sealed class AssetLoadRequest(
    AssetId assetId, Type? assetType, bool persistent, bool instantiateIfPrefab, Action<AssetHandle?>? finished)
    : IAsyncRequest
{
    public AssetId AssetId => assetId;

    /// <summary>Null for any type.</summary>
    public Type? AssetType => assetType;

    /// <summary>Whether the bundle stays open when the asset is released.</summary>
    public bool Persistent => persistent;

    /// <summary>Whether the caller receives a copy of a template instead of the template itself.</summary>
    public bool InstantiateIfPrefab => instantiateIfPrefab;

    public Action<AssetHandle?>? Finished { get; private set; } = finished;

    /// <summary>Operation that currently serves the request.</summary>
    internal IAsyncRequest? CurrentRequest { get; set; }

    public void Abort(Action? aborted = null) => CurrentRequest?.Abort(aborted);

    internal void Close() => Finished = null;
}
