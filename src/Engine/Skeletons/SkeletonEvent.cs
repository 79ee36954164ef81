namespace Marrowick.Engine;

/// <summary>Something that clips can tell to whoever listens.</summary>
public sealed class SkeletonEvent
{
    public string Name = "";

    public override string ToString() => Name;
}
