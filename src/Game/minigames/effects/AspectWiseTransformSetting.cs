namespace Marrowick.Game;

/// <summary>Positions of objects for one aspect ratio.</summary>
public sealed class AspectWiseTransformSetting
{
    /// <summary>Width divided by height, rounded to two decimals.</summary>
    public float aspectRatio;
    public TransformSetting[] settings = [];
}
