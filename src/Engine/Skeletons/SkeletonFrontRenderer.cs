namespace Marrowick.Engine;

/// <summary>
/// Draws the front of the figure above that a <see cref="SkeletonSeparator"/> has cut in two, in a place and an order
/// of its own.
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

    /// <returns>The figure, if there is one that is cut.</returns>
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
