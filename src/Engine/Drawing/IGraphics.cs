namespace Marrowick.Engine;

/// <summary>What pictures are drawn with: the graphics card, or nothing in a game without a window.</summary>
public interface IGraphics
{
    /// <summary>Starts a new picture, all black. Size in pixels.</summary>
    void Begin(int width, int height);

    void Draw(in View view, VertexBatch batch);

    /// <summary>Takes a texture in now; otherwise that happens when it is first drawn.</summary>
    void Load(Texture texture);

    /// <summary>Makes the smaller copies of all textures that were taken in.</summary>
    void PrepareSmallCopies() { }

    /// <summary>Gives back all memory that is not needed just now, which takes a while. The picture is lost.</summary>
    void Tidy() { }

    /// <summary>The picture as it stands, also after it was shown.</summary>
    Picture TakePicture();
}
