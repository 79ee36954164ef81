namespace Marrowick.Engine;

/// <summary>
/// Base class of everything that can be destroyed while others still refer to it: scene objects, components, data
/// assets, textures, materials. A reference to a destroyed object equals null: <c>x == null</c> is true and
/// <see cref="Live.Exists"/> false. <c>?.</c>, <c>??</c>, <c>is null</c> and patterns do not see that, so they are not
/// used on these types.
/// </summary>
public abstract class EngineObject
{
    private static int s_LastId;

    protected EngineObject() => Id = Interlocked.Increment(ref s_LastId);

    /// <summary>Unique in the process and never used again.</summary>
    public int Id { get; }

    internal bool IsGone { get; private set; }

    /// <summary>Destroyed at the end of this frame; searches no longer find it.</summary>
    internal bool IsDoomed { get; set; }

    internal void MarkGone() => IsGone = true;

    public static bool operator ==(EngineObject? a, EngineObject? b)
    {
        if (b is null)
            return a is null || a.IsGone;
        return a is null ? b.IsGone : ReferenceEquals(a, b);
    }

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public sealed override bool Equals(object? other) => ReferenceEquals(this, other);

    public sealed override int GetHashCode() => Id;
}
