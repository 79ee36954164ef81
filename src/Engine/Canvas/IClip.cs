using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Limits what is seen and touched of everything below its object.</summary>
internal interface IClip
{
    CanvasTransform Transform { get; }

    /// <summary>Until <see cref="VertexBatch.PopClip"/>.</summary>
    void Open(VertexBatch batch);

    /// <param name="point">In the space of the rectangle.</param>
    bool Shows(Vector2 point);
}
