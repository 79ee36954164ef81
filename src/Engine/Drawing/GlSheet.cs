using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>A frame of OpenGL with its pixels.</summary>
internal sealed class GlSheet : IDisposable
{
    private readonly GL m_Gl;
    private readonly uint m_Pixels;

    /// <param name="samples">For each pixel; 0 and 1 mean plain pixels.</param>
    public GlSheet(GL gl, int width, int height, int samples)
    {
        m_Gl = gl;
        Frame = gl.GenFramebuffer();
        m_Pixels = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, m_Pixels);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)samples, InternalFormat.Rgba8,
            (uint)width, (uint)height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Frame);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            RenderbufferTarget.Renderbuffer, m_Pixels);
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"No picture of {width} by {height} pixels can be drawn here.");
    }

    public uint Frame { get; }

    public void Dispose()
    {
        m_Gl.DeleteFramebuffer(Frame);
        m_Gl.DeleteRenderbuffer(m_Pixels);
    }
}
