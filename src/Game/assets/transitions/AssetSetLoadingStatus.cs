namespace Marrowick.Game;

/// <summary>How far an <see cref="AssetSetLoader"/> is.</summary>
/// <param name="pendingBundles">Those that have not opened yet.</param>
/// <param name="numFailed">Attempts, since the load began.</param>
/// <param name="totalPending">Bundles at the start.</param>
public readonly record struct AssetSetLoadingStatus(
    string? loaderName,
    IReadOnlyList<string>? pendingBundles,
    int numFailed,
    int totalPending,
    string lastResponseBundle,
    OpenResult lastResponseResult,
    OpenBundleBreadcrumb lastResponseBreadcrumb)
{
    /// <summary>Nothing has been loaded yet.</summary>
    public static readonly AssetSetLoadingStatus Unknown =
        new(null, null, 0, 0, "", OpenResult.Unknown, OpenBundleBreadcrumb.Unknown);

    public int numPending => pendingBundles?.Count ?? 0;
}
