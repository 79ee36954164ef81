namespace Marrowick.Game;

public sealed partial class AssetPooler
{
    /// <param name="poolCapacity">
    /// Number of clones of a template to keep ready. For a sprite, 0 removes it and other values keep it.
    /// </param>
    /// <param name="completedCallback">Called once. Receives whether the asset was loaded.</param>
    public readonly record struct PoolRequest(
        string? bundleName, string? assetName, int poolCapacity, Action<PoolRequest, bool>? completedCallback = null)
    {
        public AssetPath Path => new(bundleName, assetName);

        public override string ToString() => $"PoolRequest({bundleName}/{assetName} capacity={poolCapacity})";
    }
}
