using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>A sheet as large as the picture, whose alpha says how much of each pixel others may show.</summary>
internal sealed unsafe class GlMask : IDisposable
{
    private readonly GL m_Gl;
    private readonly uint m_Frame;
    private readonly uint m_Pixels;

    public GlMask(GL gl, int width, int height)
    {
        m_Gl = gl;
        m_Frame = gl.GenFramebuffer();
        m_Pixels = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, m_Pixels);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba,
            PixelType.UnsignedByte, null);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_Frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, m_Pixels, 0);
    }

    /// <summary>What is drawn from now on belongs to the mask.</summary>
    public void Open()
    {
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_Frame);
        m_Gl.ClearColor(0, 0, 0, 0);
        m_Gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>What is drawn from now on is seen through the mask.</summary>
    public void Use()
    {
        m_Gl.ActiveTexture(GlProgram.MaskUnit);
        m_Gl.BindTexture(TextureTarget.Texture2D, m_Pixels);
        m_Gl.ActiveTexture(TextureUnit.Texture0);
    }

    public void Dispose()
    {
        m_Gl.DeleteFramebuffer(m_Frame);
        m_Gl.DeleteTexture(m_Pixels);
    }
}
