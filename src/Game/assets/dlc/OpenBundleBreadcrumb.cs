namespace Marrowick.Game;

/// <summary>Result of a bundle request, as named in reports.</summary>
public enum OpenBundleBreadcrumb
{
    StreamingAssets,
    FreshDownload,
    CachedDownload,
    AlreadyOpen,
    OpenAborted,
    Unknown,
    ManifestLoadFailed,
    FailedImmedietly,
}
