using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine;

/// <summary>The one test for "there" and "gone".</summary>
public static class Live
{
    /// <summary>
    /// True when the target is there and not destroyed; works through interface-typed references too.
    /// </summary>
    public static bool Exists([NotNullWhen(true)] object? target) =>
        target is EngineObject engineObject ? !engineObject.IsGone : target is not null;
}
