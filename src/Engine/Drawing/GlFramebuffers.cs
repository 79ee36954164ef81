using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>
/// Binds framebuffers, copies between them and reads them. All code does so here, since each of these calls may make the
/// driver end a piece of work and begin another.
/// </summary>
/// <remarks>
/// Without a graphics card, the driver llvmpipe draws with threads of its own, and makes a fence for each piece of work.
/// It frees the fence once the work is done, although the last thread may have yet to unlock it. That writes into freed
/// memory, and the game crashes some time later. A fence of our own on the same work keeps the driver's alive, until so
/// much later work is done that all threads must have unlocked it.
/// </remarks>
internal sealed class GlFramebuffers
{
    /// <summary>
    /// llvmpipe has at most 64 pieces of work at a time, and a copy between framebuffers gets up to four fences here.
    /// </summary>
    private const int MostFences = 260;

    private readonly GL m_Gl;

    /// <summary>Oldest first; null where the driver needs none.</summary>
    private readonly Queue<nint>? m_Fences;

    /// <summary>Something may have been drawn since the last fence.</summary>
    private bool m_HasNewWork;

    public GlFramebuffers(GL gl)
    {
        m_Gl = gl;
        if (gl.GetStringS(StringName.Renderer).StartsWith("llvmpipe", StringComparison.Ordinal))
            m_Fences = new Queue<nint>(MostFences);
    }

    public void Bind(FramebufferTarget use, uint framebuffer)
    {
        // Work on the same framebuffer goes on: cut in two, it takes longer, and its colours are rounded differently.
        if (m_Fences is not null && use != FramebufferTarget.ReadFramebuffer
            && m_Gl.GetInteger(GLEnum.DrawFramebufferBinding) != framebuffer)
            HoldWork();
        m_Gl.BindFramebuffer(use, framebuffer);
        m_HasNewWork = true;
    }

    /// <summary>From the framebuffer that is bound to read to the one that is bound to draw.</summary>
    /// <param name="from">Its size.</param>
    public void Copy(
        (int Width, int Height) from, (int Left, int Bottom, int Width, int Height) to, BlitFramebufferFilter filter)
    {
        HoldWork();
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.BlitFramebuffer(0, 0, from.Width, from.Height,
            to.Left, to.Bottom, to.Left + to.Width, to.Bottom + to.Height, ClearBufferMask.ColorBufferBit, filter);
        m_Gl.Enable(EnableCap.ScissorTest);
        m_HasNewWork = true;
        HoldWork();
    }

    /// <summary>Fills the picture from the framebuffer that is bound to read.</summary>
    public void Read(int x, int y, Picture picture)
    {
        HoldWork();
        m_Gl.ReadPixels(x, y, (uint)picture.Width, (uint)picture.Height, PixelFormat.Bgra, PixelType.UnsignedByte,
            picture.Pixels.AsSpan());
    }

    public void Flush()
    {
        HoldWork();
        m_Gl.Flush();
    }

    public void Finish()
    {
        HoldWork();
        m_Gl.Finish();
    }

    /// <summary>Comes before everything else that makes the driver end its work.</summary>
    public void HoldWork()
    {
        if (m_Fences is null || !m_HasNewWork)
            return;
        if (m_Fences.Count == MostFences)
            m_Gl.DeleteSync(m_Fences.Dequeue());
        m_Fences.Enqueue(m_Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None));
        m_HasNewWork = false;
    }
}
