using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

[StructLayout(LayoutKind.Sequential)]
public record struct Vertex
{
    public Vector3 Position;

    /// <summary>As fractions of the texture, from its lower left corner.</summary>
    public Vector2 TexturePoint;

    /// <summary>Extra data, whose meaning depends on the shader.</summary>
    public Vector2 Extra;

    /// <summary>Not premultiplied with alpha; the shader does that.</summary>
    public PackedColour Colour;

    public Vertex(Vector3 position, Vector2 texturePoint, PackedColour colour)
    {
        Position = position;
        TexturePoint = texturePoint;
        Colour = colour;
    }

    /// <summary>Interpolates: 0 returns the first vertex, 1 the second.</summary>
    public static Vertex Mix(in Vertex a, in Vertex b, float share) => new(
        Vector3.Lerp(a.Position, b.Position, share), Vector2.Lerp(a.TexturePoint, b.TexturePoint, share),
        Engine.Colour.Mix(a.Colour, b.Colour, share))
    {
        Extra = Vector2.Lerp(a.Extra, b.Extra, share),
    };
}
