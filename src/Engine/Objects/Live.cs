using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine;

/// <summary>Checks references for null and for destroyed objects.</summary>
public static class Live
{
    /// <summary>True when the target is neither null nor destroyed; works through interface references, too.</summary>
    public static bool Exists([NotNullWhen(true)] object? target) =>
        target is EngineObject engineObject ? !engineObject.IsGone : target is not null;
}
