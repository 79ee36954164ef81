using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>A render target. One without multisampling can also be used as a texture.</summary>
internal sealed unsafe class GlSheet : IDisposable
{
    /// <summary>
    /// Unsized, so that the driver keeps the byte order of <see cref="PackedColour"/>, for which software drivers are
    /// fastest.
    /// </summary>
    public const InternalFormat Format = InternalFormat.Rgba;

    private readonly GL m_Gl;
    private readonly GlFramebuffers m_Framebuffers;
    private readonly uint m_Frame;
    private readonly uint m_Texture;
    private readonly uint m_Samples;

    /// <param name="samples">Samples per pixel; 0 for no multisampling.</param>
    public GlSheet(GL gl, GlFramebuffers framebuffers, int width, int height, int samples = 0)
    {
        m_Gl = gl;
        m_Framebuffers = framebuffers;
        m_Frame = gl.GenFramebuffer();
        framebuffers.Bind(FramebufferTarget.Framebuffer, m_Frame);
        if (samples == 0)
        {
            m_Texture = gl.GenTexture();
            gl.BindTexture(TextureTarget.Texture2D, m_Texture);
            gl.TexParameter(
                TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Nearest);
            gl.TexImage2D(TextureTarget.Texture2D, 0, Format, (uint)width, (uint)height, 0, PixelFormat.Bgra,
                PixelType.UnsignedByte, null);
            gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
                TextureTarget.Texture2D, m_Texture, 0);
        }
        else
        {
            m_Samples = gl.GenRenderbuffer();
            gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, m_Samples);
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, Format, (uint)width,
                (uint)height);
            gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
                RenderbufferTarget.Renderbuffer, m_Samples);
        }
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"No picture of {width} by {height} pixels can be drawn here.");
    }

    /// <summary>Makes this sheet the target of drawing.</summary>
    public void Open() => m_Framebuffers.Bind(FramebufferTarget.Framebuffer, m_Frame);

    /// <summary>Makes this sheet the source of copies and reads.</summary>
    public void OpenToRead() => m_Framebuffers.Bind(FramebufferTarget.ReadFramebuffer, m_Frame);

    public void Use(TextureUnit unit)
    {
        m_Gl.ActiveTexture(unit);
        m_Gl.BindTexture(TextureTarget.Texture2D, m_Texture);
        m_Gl.ActiveTexture(TextureUnit.Texture0);
    }

    public void Dispose()
    {
        m_Gl.DeleteFramebuffer(m_Frame);
        m_Gl.DeleteTexture(m_Texture);
        m_Gl.DeleteRenderbuffer(m_Samples);
    }
}
