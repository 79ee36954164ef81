namespace Marrowick.Engine;

/// <summary>
/// Draws the front part of a skeleton above it that a <see cref="SkeletonSeparator"/> has divided, with its own
/// position in the drawing order.
/// </summary>
public sealed class SkeletonFrontRenderer : Renderer
{
    private readonly Shape m_Shape = new();

    public override Box Bounds
    {
        get
        {
            FillShape();
            return m_Shape.BoundsFor(Transform);
        }
    }

    internal override void Fill(VertexBatch batch)
    {
        if (FillShape() is { } figure)
            batch.Add(m_Shape, Transform.LocalToWorld, figure.Colour);
    }

    /// <returns>The skeleton, or null when none is divided.</returns>
    private SkeletonRenderer? FillShape()
    {
        m_Shape.Clear();
        if (SceneObject.FindAbove<SkeletonSeparator>() is not { IsOn: true } separator
            || separator.SceneObject.GetComponent<SkeletonRenderer>() is not { IsOn: true } figure)
            return null;
        figure.FillFront(m_Shape, separator);
        return figure;
    }
}
