using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Picture of a large mesh, taken when the view has come to rest and drawn in its place until something changes. Without
/// a graphics card, its triangles would take most of each frame.
/// </summary>
internal sealed class MeshPicture
{
    /// <summary>Number of equal frames after which the view counts as resting.</summary>
    private const int Rest = 4;

    private readonly VertexBatch m_Batch = new();
    private readonly Shape m_Whole = new();
    private (View View, Matrix4x4 ToWorld, Mesh Mesh, Texture? Texture, Colour Colour) m_Shown;
    private int m_EqualFrames;
    private Texture? m_Texture;

    /// <summary>Adds the picture to the batch.</summary>
    /// <returns>False while the mesh itself has to be drawn.</returns>
    public bool TryAdd(VertexBatch batch, MeshRenderer owner, MeshPart part)
    {
        var (view, material) = (batch.View, owner.Material);
        // Other targets are drawn on only once, or change all the time.
        if (view.Target is not null || material == null || !material.IsPlain)
            return false;
        var shown = (view, owner.Transform.LocalToWorld, owner.Mesh!, material.Texture, material.Colour);
        m_EqualFrames = shown == m_Shown ? m_EqualFrames + 1 : 0;
        m_Shown = shown;
        if (m_EqualFrames < Rest || !Matrix4x4.Invert(view.FromWorld, out var toWorld))
            return false;
        if (m_EqualFrames == Rest)
            Take(owner, part);
        m_Whole.Clear();
        m_Whole.Use(null, m_Texture);
        m_Whole.AddRectangle(new Rect(-1, -1, 2, 2), new Rect(0, 0, 1, 1), Colour.White);
        batch.Add(m_Whole, toWorld, Colour.White);
        return true;
    }

    public void Free()
    {
        m_Texture?.Destroy();
        (m_Texture, m_EqualFrames) = (null, 0);
    }

    private void Take(MeshRenderer owner, MeshPart part)
    {
        var (width, height) = ((int)MathF.Ceiling(m_Shown.View.Area.Width), (int)MathF.Ceiling(m_Shown.View.Area.Height));
        if (m_Texture is null || (m_Texture.Width, m_Texture.Height) != (width, height))
        {
            m_Texture?.Destroy();
            m_Texture = new Texture(width, height);
        }
        var view = m_Shown.View with { Area = new Rect(0, 0, width, height), Background = Colour.Clear, Target = m_Texture };
        m_Batch.Clear(view);
        owner.Add(part.Vertices, part.Corners, m_Batch);
        owner.SceneObject.Host.Drawing.Draw(view, m_Batch);
    }
}
