/*
 * Never draws its filled shape but pushes it as a mask for what lies below; pointer tests search
 * the same triangles, so touches follow the masked shape.
 */
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// An invisible image that masks everything below it: descendants show only where it is opaque, and get no pointer
/// events elsewhere. Soft edges stay soft.
/// </summary>
public sealed class ImageMask : Image, IClip
{
    internal override void Draw(VertexBatch batch, OutlineEffect? outline = null) { }

    void IClip.Open(VertexBatch batch) =>
        batch.PushMask(FilledShape, Transform.Rect, Transform.LocalToWorld, Colour * Tint);

    bool IClip.Shows(Vector2 point)
    {
        var shape = FilledShape;
        for (var i = 0; i < shape.Corners.Length; i += 3)
        {
            var (a, b, c) = (CornerAt(i), CornerAt(i + 1), CornerAt(i + 2));
            // Solves point = a + toB * shareOfB + toC * shareOfC; dividing by the signed area
            // makes either winding work.
            var (toB, toC, toPoint) = (Flat(b) - Flat(a), Flat(c) - Flat(a), point - Flat(a));
            var area = Cross(toB, toC);
            var (shareOfB, shareOfC) = (Cross(toPoint, toC) / area, Cross(toB, toPoint) / area);
            // A triangle without area yields NaN or infinity, which fails this test.
            if (shareOfB >= 0 && shareOfC >= 0 && shareOfB + shareOfC <= 1)
            {
                // The first triangle that holds the point decides, with its texture points blended
                // by the same shares.
                return Sprite == null || Sprite.IsOpaqueAt(a.TexturePoint
                    + (b.TexturePoint - a.TexturePoint) * shareOfB + (c.TexturePoint - a.TexturePoint) * shareOfC);
            }
        }
        return false;

        Vertex CornerAt(int place) => shape.Vertices[shape.Corners[place]];
    }

    private static Vector2 Flat(in Vertex vertex) => new(vertex.Position.X, vertex.Position.Y);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
