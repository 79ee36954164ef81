using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>Memory of the graphics card to draw into.</summary>
internal sealed class GlPicture : IDisposable
{
    private const int MostSamples = 4;

    private readonly GL m_Gl;
    private readonly GlSheet m_Finished;
    private readonly List<GlMask> m_Masks = [];
    private GlSheet? m_Smooth;
    private bool m_IsFinished;

    public GlPicture(GL gl, int width, int height)
    {
        m_Gl = gl;
        Width = width;
        Height = height;
        m_Finished = new GlSheet(gl, width, height, samples: 0);
    }

    public int Width { get; }

    public int Height { get; }

    /// <param name="withSamples">Several for each pixel smooth all edges, and take much longer where the processor
    /// draws.</param>
    public void Open(bool withSamples)
    {
        m_IsFinished = !withSamples;
        if (withSamples)
            m_Smooth ??= new GlSheet(m_Gl, Width, Height, Math.Min(MostSamples, m_Gl.GetInteger(GLEnum.MaxSamples)));
        Resume();
    }

    /// <summary>Goes on after a mask.</summary>
    public void Resume() =>
        m_Gl.BindFramebuffer(FramebufferTarget.Framebuffer, m_IsFinished ? m_Finished.Frame : m_Smooth!.Frame);

    /// <param name="number">Counted from 1.</param>
    public GlMask Mask(int number)
    {
        while (m_Masks.Count < number)
            m_Masks.Add(new GlMask(m_Gl, Width, Height));
        return m_Masks[number - 1];
    }

    public unsafe Picture Read()
    {
        Finish();
        m_Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Finished.Frame);
        var picture = new Picture(Width, Height);
        fixed (PackedColour* pixels = picture.Pixels)
            m_Gl.ReadPixels(0, 0, (uint)Width, (uint)Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return picture;
    }

    /// <summary>Fills the area of the window, also when its size has changed since.</summary>
    public void CopyTo(WindowArea area)
    {
        Finish();
        m_Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Finished.Frame);
        m_Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.ClearColor(0, 0, 0, 1);
        m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        m_Gl.BlitFramebuffer(0, 0, Width, Height,
            area.Left, area.Bottom, area.Left + area.Width, area.Bottom + area.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    public void Dispose()
    {
        foreach (var mask in m_Masks)
            mask.Dispose();
        m_Smooth?.Dispose();
        m_Finished.Dispose();
    }

    /// <summary>Mixes the samples of each pixel.</summary>
    private void Finish()
    {
        m_Gl.Disable(EnableCap.ScissorTest);
        if (m_IsFinished)
            return;
        m_IsFinished = true;
        m_Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, m_Smooth!.Frame);
        m_Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, m_Finished.Frame);
        m_Gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }
}
