using Pellidor;

namespace Marrowick.Game;

/// <summary>A bundle that somebody waits for.</summary>
public sealed class OpenOp(string bundleName, int priority, bool downloadOnly) : IComparable<OpenOp>
{
    /// <summary>None while it waits.</summary>
    public IAsyncRequest? bundleOpenRequest;

    public readonly string bundleName = bundleName;

    /// <summary>Goes before all that are not.</summary>
    public bool critical;

    public int priority = priority;

    /// <summary>Among equals the one that came first goes first.</summary>
    public int requestOrder;

    /// <summary>Nobody needs it open yet.</summary>
    public bool downloadOnly = downloadOnly;

    /// <summary>Whichever goes first is the lesser.</summary>
    public int CompareTo(OpenOp? other) => other is null
        ? -1
        : (!critical, -(long)priority, requestOrder).CompareTo(
            (!other.critical, -(long)other.priority, other.requestOrder));

    public override string ToString() => $"OpenOp({priority},{bundleName}{(downloadOnly ? ",downloadOnly" : "")})";
}
