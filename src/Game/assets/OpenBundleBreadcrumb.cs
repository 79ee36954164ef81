namespace Marrowick.Game;

/// <summary>How a request to open a bundle ended. Reports name it.</summary>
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
