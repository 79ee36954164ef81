namespace Marrowick.Engine;

/// <summary>An event that clips can raise.</summary>
public sealed class SkeletonEvent
{
    public string Name = "";

    public override string ToString() => Name;
}
