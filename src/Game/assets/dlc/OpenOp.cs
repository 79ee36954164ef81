using Pellidor;

namespace Marrowick.Game;

/// <summary>Queued or running request for a bundle.</summary>
public sealed class OpenOp(string bundleName, int priority, bool downloadOnly) : IComparable<OpenOp>
{
    /// <summary>Null while it is queued.</summary>
    public IAsyncRequest? bundleOpenRequest;

    public readonly string bundleName = bundleName;

    /// <summary>Takes precedence over all non-critical ones.</summary>
    public bool critical;

    public int priority = priority;

    /// <summary>Order of arrival, for requests with equal priority.</summary>
    public int requestOrder;

    /// <summary>True until a caller needs the bundle to be opened.</summary>
    public bool downloadOnly = downloadOnly;

    /// <summary>Sorts by the order in which requests are processed.</summary>
    public int CompareTo(OpenOp? other) => other is null
        ? -1
        : (!critical, -(long)priority, requestOrder).CompareTo(
            (!other.critical, -(long)other.priority, other.requestOrder));

    public override string ToString() => $"OpenOp({priority},{bundleName}{(downloadOnly ? ",downloadOnly" : "")})";
}
