namespace Marrowick.Game;

/// <summary>Progress of an <see cref="AssetSetLoader"/>.</summary>
/// <param name="pendingBundles">Bundles that are not open yet.</param>
/// <param name="numFailed">Failed attempts since the start.</param>
/// <param name="totalPending">Number of bundles at the start.</param>
public readonly record struct AssetSetLoadingStatus(
    string? loaderName,
    IReadOnlyList<string>? pendingBundles,
    int numFailed,
    int totalPending,
    string lastResponseBundle,
    OpenResult lastResponseResult,
    OpenBundleBreadcrumb lastResponseBreadcrumb)
{
    /// <summary>Status before the first load.</summary>
    public static readonly AssetSetLoadingStatus Unknown =
        new(null, null, 0, 0, "", OpenResult.Unknown, OpenBundleBreadcrumb.Unknown);

    public int numPending => pendingBundles?.Count ?? 0;
}
