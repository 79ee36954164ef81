/*
 * Draws the element's shape four times in one colour, shifted along the diagonals by the distance,
 * with its own material put in place of the one in each run.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>Draws an outline around the element on its object, in one colour.</summary>
public sealed class OutlineEffect : Component
{
    private static readonly Vector2[] s_Ways = [new(1, 1), new(1, -1), new(-1, 1), new(-1, -1)];

    private readonly Material m_Material = new("Outline", Shader.Parse("Recolour"));
    private readonly List<DrawRun> m_Runs = [];

    public Colour Colour = Colour.Black;

    /// <summary>Width of the outline in canvas units.</summary>
    public Vector2 Distance = Vector2.One;

    internal void Draw(Shape shape, VertexBatch batch, in Matrix4x4 toWorld)
    {
        // Copied at each draw, because the public field can change at any time.
        m_Material.Colour = Colour;
        m_Runs.Clear();
        foreach (var run in shape.Runs)
            m_Runs.Add(run with { Material = m_Material });
        foreach (var way in s_Ways)
        {
            // The shift comes before the transform, so it is in canvas units and turns and scales
            // with the element.
            batch.Add(shape.Vertices, shape.Corners, CollectionsMarshal.AsSpan(m_Runs),
                Matrix4x4.CreateTranslation(new Vector3(way * Distance, 0)) * toWorld, Engine.Colour.White);
        }
    }
}
