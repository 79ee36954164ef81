using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Everything that one camera draws, in world space and drawing order. Refilled for each camera without allocating
/// memory.
/// </summary>
public sealed class VertexBatch
{
    /// <summary>
    /// Texture pixels per screen pixel above which a mipmap is used. Small objects would flicker while moving
    /// otherwise.
    /// </summary>
    private const float MostTexels = 2.8f;

    /// <summary>
    /// Highest mipmap level. In smaller ones, neighbouring sprites of an atlas would blend into each other.
    /// </summary>
    internal const int MostHalvings = 3;

    private readonly Shape m_Placed = new();
    private readonly ClipStack m_Clips = new();
    private readonly MaskStack m_Masks = new();
    private readonly List<(int FirstVertex, float Alpha)> m_Fades = [];

    /// <summary>Shape to which vertices are added: the visible one, or a mask.</summary>
    private Shape m_Target;

    private float m_PixelsPerUnit = 1;
    private Box m_Seen = new(new Vector3(float.NegativeInfinity), new Vector3(float.PositiveInfinity));

    /// <summary>Current <see cref="DrawRun.Fade"/>.</summary>
    private int m_Fade;

    public VertexBatch() => m_Target = m_Placed;

    /// <summary>What the batch is drawn for.</summary>
    internal View View { get; private set; }

    /// <summary>The visible part of the world. What lies outside is skipped.</summary>
    internal Box Seen => m_Seen;

    public ReadOnlySpan<Vertex> Vertices => m_Placed.Vertices;

    /// <summary>Three indices of vertices for each triangle.</summary>
    public ReadOnlySpan<int> Corners => m_Placed.Corners;

    public ReadOnlySpan<DrawRun> Runs => m_Placed.Runs;

    /// <summary>To be drawn before everything else, in this order.</summary>
    internal ReadOnlySpan<MaskSheet> Masks => m_Masks.Sheets;

    /// <summary>
    /// True when the batch contains shapes that need antialiasing, because no texture softens their edges.
    /// </summary>
    public bool HasBareEdges { get; internal set; }

    /// <param name="tint">Multiplied with the colours of the shape.</param>
    public void Add(Shape shape, in Matrix4x4 toWorld, Colour tint)
    {
        if (tint.A <= 0)
            return;
        PushFade(shape.Overlaps ? tint.A : 1);
        Add(shape.Vertices, shape.Corners, shape.Runs, toWorld, shape.Overlaps ? tint.WithAlpha(1) : tint);
        PopFade();
    }

    /// <summary>Clips what is added from now on to the area, together with all areas that are still active.</summary>
    public void PushClip(Rect area, in Matrix4x4 toWorld) => PushClip(area, default, toWorld);

    /// <param name="fade">Distances from the edges over which shapes fade out.</param>
    public void PushClip(Rect area, Edges fade, in Matrix4x4 toWorld) =>
        PushClip(area, fade, toWorld, m_Masks.Current);

    /// <summary>Ends the last clip area or mask.</summary>
    public void PopClip()
    {
        m_Clips.Pop();
        m_Masks.Pop();
    }

    /// <summary>Masks what is added from now on: it is visible only where the shape is opaque.</summary>
    /// <param name="area">Bounds of the shape.</param>
    internal void PushMask(Shape shape, Rect area, in Matrix4x4 toWorld, Colour tint)
    {
        var place = new Box(new Vector3(area.Min, 0), new Vector3(area.Max, 0)).Transform(toWorld);
        var sheet = m_Masks.FindRoom(place);
        m_Target = m_Masks.ShapeOf(sheet);
        Add(shape, toWorld, tint);
        m_Target = m_Placed;
        // Clips to the area as well, because the sheet may contain other masks beside it.
        PushClip(area, default, toWorld, sheet);
    }

    /// <summary>Fades what is added from now on as one unit, so that overlapping parts do not shine through.</summary>
    public void PushFade(float alpha)
    {
        m_Fades.Add((m_Placed.Vertices.Length, alpha));
        if (alpha >= 1)
            return;
        m_Placed.Use(new DrawRun { Fade = ++m_Fade, FadeStep = FadeStep.Begin });
        // A placeholder; the size is set when the fade ends.
        m_Placed.AddRectangle(default, default, Colour.Clear);
    }

    public void PopFade()
    {
        var (first, alpha) = m_Fades[^1];
        m_Fades.RemoveAt(m_Fades.Count - 1);
        if (alpha >= 1)
            return;
        m_Fade--;
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref readonly var vertex in m_Placed.Vertices[(first + 4)..])
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }
        if (min.X > max.X)
            return;
        var place = new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
        m_Placed.SetRectangle(first, place, default, Colour.Clear);
        m_Placed.Use(new DrawRun { Fade = m_Fade, FadeStep = FadeStep.End });
        m_Placed.AddRectangle(place, default, Colour.White.WithAlpha(alpha));
    }

    /// <summary>Applies sprite masks to what is added from now on.</summary>
    internal void UseWorldMask(Masking masking) => m_Masks.UseWorld(masking);

    /// <summary>Adds what follows to the sprite masks, until <see cref="EndWorldMask"/>.</summary>
    internal void BeginWorldMask()
    {
        m_Masks.UseWorld(Masking.None);
        m_Target = m_Masks.ShapeOf(m_Masks.FindWorld());
    }

    internal void EndWorldMask() => m_Target = m_Placed;

    /// <param name="view">Shapes outside of it are skipped.</param>
    internal void Clear(in View view)
    {
        (View, m_PixelsPerUnit, m_Seen) = (view, view.PixelsPerUnit, view.Seen);
        m_Placed.Clear();
        m_Masks.Clear();
        HasBareEdges = false;
    }

    internal void Add(
        ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> corners, ReadOnlySpan<DrawRun> runs, in Matrix4x4 toWorld,
        PackedColour tint)
    {
        if (corners.IsEmpty || tint.A == 0)
            return;
        var first = m_Target.Vertices.Length;
        var placed = m_Target.AddVertices(vertices.Length);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < vertices.Length; i++)
        {
            placed[i] = vertices[i];
            var position = placed[i].Position = Vector3.Transform(vertices[i].Position, toWorld);
            (min, max) = (Vector3.Min(min, position), Vector3.Max(max, position));
        }
        if (max.X < m_Seen.Min.X || min.X > m_Seen.Max.X || max.Y < m_Seen.Min.Y || min.Y > m_Seen.Max.Y)
        {
            m_Target.RemoveVertices(vertices.Length);
            return;
        }
        if (tint != (PackedColour)Colour.White)
        {
            foreach (ref var vertex in placed)
                vertex.Colour *= tint;
        }

        var cut = m_Clips.Test(placed);
        if (cut == ClipResult.Outside)
        {
            m_Target.RemoveVertices(vertices.Length);
            return;
        }
        foreach (var run in runs)
        {
            var material = Live.Exists(run.Material) ? run.Material : null;
            var texture = run.Texture ?? material?.Texture;
            // Skips destroyed textures, which would be drawn as a white box.
            if (texture is { IsGone: true })
                continue;
            var own = corners.Slice(run.First, run.Count);
            m_Target.Use(new DrawRun(material, texture)
            {
                Mask = m_Masks.Current,
                Copy = texture is null ? 0 : CopyFor(texture, first, own),
                // Masks are drawn before everything else, so fades do not apply to them.
                Fade = m_Target == m_Placed ? m_Fade : 0,
            });
            if (cut == ClipResult.Inside)
                Join(own, first);
            else
                m_Clips.Cut(own, first, m_Target);
        }
        if (cut == ClipResult.Cut)
            m_Clips.Fade(m_Target.VerticesFrom(first));
    }

    private void PushClip(Rect area, Edges fade, in Matrix4x4 toWorld, int mask)
    {
        m_Clips.Push(area, fade, toWorld);
        m_Masks.Push(mask);
    }

    /// <summary>Returns the mipmap level for a shape. Uses its first triangle, since all have the same scale.</summary>
    private int CopyFor(Texture texture, int first, ReadOnlySpan<int> corners)
    {
        var vertices = m_Target.Vertices[first..];
        ref readonly var middle = ref vertices[corners[1]];
        var texels = Math.Max(
            TexelsBetween(vertices[corners[0]], middle, texture), TexelsBetween(middle, vertices[corners[2]], texture));
        var copy = 0;
        for (; texels > MostTexels * m_PixelsPerUnit && copy < MostHalvings; copy++)
            texels /= 2;
        return copy;
    }

    /// <summary>Texture pixels per world unit.</summary>
    private static float TexelsBetween(in Vertex a, in Vertex b, Texture texture)
    {
        var way = b.Position - a.Position;
        var texels = (b.TexturePoint - a.TexturePoint) * new Vector2(texture.Width, texture.Height);
        return MathF.Sqrt(texels.LengthSquared() / (way.X * way.X + way.Y * way.Y));
    }

    private void Join(ReadOnlySpan<int> corners, int first)
    {
        var joined = m_Target.AddCorners(corners.Length);
        for (var i = 0; i < corners.Length; i++)
            joined[i] = first + corners[i];
    }
}
