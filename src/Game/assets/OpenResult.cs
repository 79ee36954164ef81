namespace Marrowick.Game;

/// <summary>What has become of a request to open a bundle.</summary>
public enum OpenResult
{
    Succeeded,
    Failed,
    Aborted,
    Unknown,
}
