/*
 * Reads and writes a renderer's tint by switching on its type. Kinds without a colour property of
 * their own go through OwnMaterial. GetColour, SetColour and SetAlpha do not call HasColour, so
 * callers ask it first when the kind of renderer is not known.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Access to the tint colour of different kinds of renderers.</summary>
internal static class RendererColours
{
    /// <summary>Returns false for particles, which have many colours, and for meshes whose shader has none.</summary>
    public static bool HasColour(this Renderer renderer) => renderer switch
    {
        SpriteRenderer or SkeletonRenderer or WorldLabel => true,
        MeshRenderer => renderer.Material == null || renderer.Material.Has(ShaderValue.Colour),
        _ => false,
    };

    public static Colour GetColour(this Renderer renderer) => renderer switch
    {
        SpriteRenderer sprite => sprite.Colour,
        SkeletonRenderer figure => figure.Colour,
        WorldLabel label => label.Colour,
        _ => renderer.OwnMaterial.Colour,
    };

    /// <summary>
    /// Has to cover the same types as GetColour; otherwise SetAlpha would read from one place and
    /// write to another.
    /// </summary>
    public static void SetColour(this Renderer renderer, Colour colour)
    {
        switch (renderer)
        {
            case SpriteRenderer sprite:
                sprite.Colour = colour;
                break;
            case SkeletonRenderer figure:
                figure.Colour = colour;
                break;
            case WorldLabel label:
                label.Colour = colour;
                break;
            default:
                renderer.OwnMaterial.Colour = colour;
                break;
        }
    }

    /// <summary>
    /// Writes back the colour just read with a new alpha, so the tint itself is kept.
    /// </summary>
    public static void SetAlpha(this Renderer renderer, float alpha) =>
        renderer.SetColour(renderer.GetColour().WithAlpha(alpha));
}
