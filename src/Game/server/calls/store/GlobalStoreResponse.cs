namespace Marrowick.Game;

/// <summary>The catalogue of the store.</summary>
[Unbuilt("upgrades")]
public sealed class GlobalStoreResponse : BaseSuccessResponse
{
    public void ClearCachedValues() { }
}
