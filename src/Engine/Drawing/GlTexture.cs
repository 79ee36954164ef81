using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>A texture on the card, with smaller copies of itself that keep it smooth when it is shown small.</summary>
internal sealed unsafe class GlTexture
{
    /// <summary>
    /// Each has half the size of the one before. Further ones would let the sprites of an atlas run into each other.
    /// </summary>
    private const int SmallerCopies = 3;

    /// <summary>Takes the next larger copy early: contours at a third of their size stay as clear as drawn anew.</summary>
    private const float Sharpness = -0.75f;

    private readonly GL m_Gl;
    private readonly uint m_Name;
    private bool m_HasStaleCopies;

    public GlTexture(GL gl, Texture texture)
    {
        m_Gl = gl;
        m_Name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, m_Name);
        Set(TextureParameterName.TextureMaxLevel, SmallerCopies);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        m_Gl.TexParameter(TextureTarget.Texture2D, GLEnum.TextureLodBias, Sharpness);
        var wrap = (int)(texture.IsRepeating ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
        Upload(texture.Width, texture.Height, texture.Pixels);
    }

    public void Use()
    {
        m_Gl.BindTexture(TextureTarget.Texture2D, m_Name);
        if (!m_HasStaleCopies)
            return;
        m_HasStaleCopies = false;
        m_Gl.GenerateMipmap(TextureTarget.Texture2D);
    }

    public void Write(int x, int y, int width, int height, ReadOnlySpan<PackedColour> pixels)
    {
        m_Gl.BindTexture(TextureTarget.Texture2D, m_Name);
        m_Gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba,
            PixelType.UnsignedByte, pixels);
        m_HasStaleCopies = true;
    }

    public void Read(int x, int y, Picture target)
    {
        var frame = m_Gl.GenFramebuffer();
        m_Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        m_Gl.FramebufferTexture2D(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, m_Name, 0);
        m_Gl.ReadPixels(x, y, (uint)target.Width, (uint)target.Height, PixelFormat.Rgba, PixelType.UnsignedByte,
            target.Pixels.AsSpan());
        m_Gl.DeleteFramebuffer(frame);
    }

    public void Free() => m_Gl.DeleteTexture(m_Name);

    private void Set(TextureParameterName parameter, int value) =>
        m_Gl.TexParameterI(TextureTarget.Texture2D, parameter, in value);

    /// <summary>
    /// Makes the smaller copies in the place of the pixels: drivers that draw in software take many times as long to make
    /// them themselves.
    /// </summary>
    private void Upload(int width, int height, Span<PackedColour> pixels)
    {
        for (var copy = 0; copy <= SmallerCopies; copy++)
        {
            m_Gl.TexImage2D<PackedColour>(TextureTarget.Texture2D, copy, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, pixels[..(width * height)]);
            (width, height) = SmallCopy.Halve(pixels, width, height);
        }
    }
}
