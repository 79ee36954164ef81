using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>
/// Binds, copies and reads framebuffers. All code uses this class, because each of these calls may make the driver
/// finish one batch of work and begin another.
/// </summary>
/// <remarks>
/// Works around a fault in llvmpipe, the driver used without a graphics card. It draws with several threads and creates
/// a fence for each batch. It frees the fence when the batch is done, although the last thread may still have to unlock
/// it; that thread then writes into freed memory and the game crashes later. A fence of our own for the same batch
/// keeps the driver's fence alive until enough later batches are done.
/// </remarks>
internal sealed class GlFramebuffers
{
    /// <summary>
    /// llvmpipe processes at most 64 batches at a time, and a copy between framebuffers creates up to four fences here.
    /// </summary>
    private const int MostFences = 260;

    private readonly GL m_Gl;

    /// <summary>Oldest first; null when the driver needs no workaround.</summary>
    private readonly Queue<nint>? m_Fences;

    /// <summary>True when something may have been drawn since the last fence.</summary>
    private bool m_HasNewWork;

    public GlFramebuffers(GL gl)
    {
        m_Gl = gl;
        if (!gl.GetStringS(StringName.Renderer).StartsWith("llvmpipe", StringComparison.Ordinal))
            return;
        m_Fences = new Queue<nint>(MostFences);
        // The first call takes 20 ms, which would otherwise hold up a frame in play.
        gl.DeleteSync(MakeFence());
    }

    public void Bind(FramebufferTarget use, uint framebuffer)
    {
        // Binding the same framebuffer again continues the batch. Splitting it would be slower and round colours
        // differently.
        if (m_Fences is not null && use != FramebufferTarget.ReadFramebuffer
            && m_Gl.GetInteger(GLEnum.DrawFramebufferBinding) != framebuffer)
            HoldWork();
        m_Gl.BindFramebuffer(use, framebuffer);
        m_HasNewWork = true;
    }

    /// <summary>Copies from the bound read framebuffer to the bound draw framebuffer.</summary>
    /// <param name="from">Size of the source.</param>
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

    /// <summary>Reads pixels from the bound read framebuffer.</summary>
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

    /// <summary>
    /// Creates a fence, if needed. Call it before every operation that makes the driver finish its batch.
    /// </summary>
    public void HoldWork()
    {
        if (m_Fences is null || !m_HasNewWork)
            return;
        if (m_Fences.Count == MostFences)
            m_Gl.DeleteSync(m_Fences.Dequeue());
        m_Fences.Enqueue(MakeFence());
        m_HasNewWork = false;
    }

    private nint MakeFence() => m_Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
}
