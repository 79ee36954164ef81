namespace Marrowick.Engine;

/// <summary>A place on a bone where one picture at a time is seen.</summary>
public sealed class SkeletonSlot
{
    public string Name = "";

    /// <summary>Its place in the list of bones.</summary>
    public int Bone;

    /// <summary>What is seen at rest, by its name in the skin; empty for nothing.</summary>
    public string Picture = "";

    public Colour Colour = Colour.White;

    public BlendMode Blending;
}
