namespace Marrowick.Game;

/// <summary>Where objects belong in a window of one shape.</summary>
public sealed class AspectWiseTransformSetting
{
    /// <summary>Width by height, with two decimals.</summary>
    public float aspectRatio;
    public TransformSetting[] settings = [];
}
