namespace Marrowick.Engine;

/// <summary>Draws nothing; for a game without a window.</summary>
public sealed class SilentGraphics : IGraphics
{
    private (int Width, int Height) m_Size;

    public void Begin(int width, int height) => m_Size = (width, height);

    public void Draw(in View view, VertexBatch batch) { }

    public void Load(Texture texture) { }

    public Picture TakePicture() => new(m_Size.Width, m_Size.Height);
}
