using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

[StructLayout(LayoutKind.Sequential)]
public record struct Vertex
{
    public Vector3 Position;

    /// <summary>Shares of the texture, from its lower left corner.</summary>
    public Vector2 TexturePoint;

    /// <summary>Not multiplied with its alpha; the drawing does that.</summary>
    public PackedColour Colour;

    public Vertex(Vector3 position, Vector2 texturePoint, PackedColour colour)
    {
        Position = position;
        TexturePoint = texturePoint;
        Colour = colour;
    }
}
