namespace Marrowick.Game;

public sealed partial class AssetPooler
{
    /// <param name="poolCapacity">
    /// Clones of a template to keep ready. A sprite is kept from 1 on, else forgotten.
    /// </param>
    /// <param name="completedCallback">Hears once whether the asset has arrived.</param>
    public readonly record struct PoolRequest(
        string? bundleName, string? assetName, int poolCapacity, Action<PoolRequest, bool>? completedCallback = null)
    {
        public AssetPath Path => new(bundleName, assetName);

        public override string ToString() => $"PoolRequest({bundleName}/{assetName} capacity={poolCapacity})";
    }
}
