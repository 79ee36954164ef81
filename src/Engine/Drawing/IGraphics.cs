namespace Marrowick.Engine;

/// <summary>Draws pictures: with OpenGL, or not at all in a game without a window.</summary>
public interface IGraphics
{
    /// <summary>Starts a new black picture. The size is in pixels.</summary>
    void Begin(int width, int height);

    void Draw(in View view, VertexBatch batch);

    /// <summary>Uploads a texture now; otherwise that happens when it is first drawn.</summary>
    void Load(Texture texture);

    /// <summary>Continues to upload a texture for some time, so that no frame is delayed.</summary>
    /// <returns>Whether it is complete.</returns>
    bool LoadPart(Texture texture, double seconds)
    {
        Load(texture);
        return true;
    }

    /// <summary>Creates the mipmaps of all uploaded textures.</summary>
    void PrepareSmallCopies() { }

    /// <summary>
    /// Frees all memory that is not needed at the moment, which takes a while. The current picture is lost.
    /// </summary>
    /// <param name="keepsUnshown"><inheritdoc cref="Drawing.KeepsUnshown" path="/summary"/></param>
    void Tidy(bool keepsUnshown) { }

    /// <summary>Returns the current picture, even after it was shown.</summary>
    Picture TakePicture();
}
