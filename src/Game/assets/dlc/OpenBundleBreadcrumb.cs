namespace Marrowick.Game;

/// <summary>How a request for a bundle ended. Reports carry these names.</summary>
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
