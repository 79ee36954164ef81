/*
 * Snapshot of what a renderer shows, which can still be drawn after the renderer has changed or
 * gone. LeavesAfterimage takes one per frame, and Afterimage draws it later.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sprite or mesh shown by a renderer in one frame.</summary>
internal readonly record struct Glimpse(Vector3 Position, Vector3 Scale, Material? Material, int SortingOrder)
{
    public Sprite? Sprite { get; private init; }

    public Colour Colour { get; private init; }

    public Vector2? Size { get; private init; }

    public Mesh? Mesh { get; private init; }

    /// <summary>Returns null when the renderer shows nothing.</summary>
    public static Glimpse? Of(Renderer source)
    {
        var (picture, shape) = (source as SpriteRenderer, source as MeshRenderer);
        var seen = new Glimpse(source.Transform.Position, source.Transform.Scale, source.Material, source.SortingOrder);
        // A picture squashed to no height counts as hidden, even if its renderer is enabled.
        if (!source.IsEnabled || seen.Scale.Y == 0)
            return null;
        if (picture != null && picture.Sprite != null)
            return seen with { Sprite = picture.Sprite, Colour = picture.Colour, Size = picture.Size };
        // A renderer of another kind fails both casts and also ends here with null.
        return shape != null && shape.Mesh != null ? seen with { Mesh = shape.Mesh } : null;
    }
}
