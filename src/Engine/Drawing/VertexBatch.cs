using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Everything that one camera sees, placed in the world and in the order of drawing. Filled anew for each camera, without
/// making garbage.
/// </summary>
public sealed class VertexBatch
{
    private readonly Shape m_Placed = new();
    private readonly ClipStack m_Clips = new();

    public ReadOnlySpan<Vertex> Vertices => m_Placed.Vertices;

    /// <summary>Three places in the list of vertices for each triangle.</summary>
    public ReadOnlySpan<int> Corners => m_Placed.Corners;

    public ReadOnlySpan<DrawRun> Runs => m_Placed.Runs;

    /// <summary>It holds shapes whose edges no texture softens.</summary>
    public bool HasBareEdges { get; internal set; }

    /// <param name="tint">Multiplied into the colours of the shape.</param>
    public void Add(Shape shape, in Matrix4x4 toWorld, Colour tint) =>
        Add(shape.Vertices, shape.Corners, shape.Runs, toWorld, tint);

    /// <summary>
    /// What is added from now on shows only inside the area, and inside all others that are still open.
    /// </summary>
    public void PushClip(Rect area, in Matrix4x4 toWorld) => m_Clips.Push(area, toWorld);

    public void PopClip() => m_Clips.Pop();

    internal void Clear()
    {
        m_Placed.Clear();
        HasBareEdges = false;
    }

    internal void Add(
        ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> corners, ReadOnlySpan<DrawRun> runs, in Matrix4x4 toWorld,
        PackedColour tint)
    {
        if (corners.IsEmpty || tint.A == 0)
            return;
        var first = m_Placed.Vertices.Length;
        var placed = m_Placed.AddVertices(vertices.Length);
        for (var i = 0; i < vertices.Length; i++)
        {
            placed[i] = vertices[i];
            placed[i].Position = Vector3.Transform(vertices[i].Position, toWorld);
        }
        if (tint != (PackedColour)Colour.White)
        {
            foreach (ref var vertex in placed)
                vertex.Colour *= tint;
        }

        var cut = m_Clips.Test(placed);
        if (cut == ClipResult.Outside)
            return;
        foreach (var run in runs)
        {
            var material = Live.Exists(run.Material) ? run.Material : null;
            var texture = run.Texture ?? material?.Texture;
            // Without its texture a picture would be a white box.
            if (texture is { IsGone: true })
                continue;
            m_Placed.Use(material, texture);
            var own = corners.Slice(run.First, run.Count);
            if (cut == ClipResult.Inside)
                Join(own, first);
            else
                m_Clips.Cut(own, first, m_Placed);
        }
    }

    private void Join(ReadOnlySpan<int> corners, int first)
    {
        var joined = m_Placed.AddCorners(corners.Length);
        for (var i = 0; i < corners.Length; i++)
            joined[i] = first + corners[i];
    }
}
