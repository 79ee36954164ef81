using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Limits the visible and touchable area of everything below its object.</summary>
internal interface IClip
{
    CanvasTransform Transform { get; }

    /// <summary>Starts clipping, until <see cref="VertexBatch.PopClip"/>.</summary>
    void Open(VertexBatch batch);

    /// <param name="point">In the space of the rectangle.</param>
    bool Shows(Vector2 point);
}
