namespace Marrowick.Engine;

/// <summary>A layer of the skeleton, attached to a bone, that shows one picture at a time.</summary>
public sealed class SkeletonSlot
{
    public string Name = "";

    /// <summary>Index of the bone.</summary>
    public int Bone;

    /// <summary>Name of the default picture; "" for none.</summary>
    public string Picture = "";

    public Colour Colour = Colour.White;

    public BlendMode Blending;
}
