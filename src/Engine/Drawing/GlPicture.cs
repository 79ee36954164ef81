using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>
/// An off-screen picture on the graphics card, with the sheets that it needs for antialiasing, masks and fades.
/// </summary>
internal sealed class GlPicture : IDisposable
{
    private const int MostSamples = 4;

    private readonly GL m_Gl;
    private readonly GlFramebuffers m_Framebuffers;
    private readonly Colour m_Background;
    private readonly bool m_IsOpaque;
    private readonly GlSheet m_Plain;
    private readonly List<GlSheet> m_Masks = [];
    private readonly List<GlSheet> m_Fades = [];
    private GlSheet? m_Smooth;

    /// <summary>True when the current picture is on the antialiased sheet.</summary>
    private bool m_IsSmooth;

    /// <summary>
    /// True while the picture has still to be cleared. This waits for the first draw call, since uploads before it make
    /// the driver finish its batch.
    /// </summary>
    private bool m_IsBlank;

    /// <param name="background">Opaque for a window.</param>
    public GlPicture(GL gl, GlFramebuffers framebuffers, int width, int height, Colour background)
    {
        m_Gl = gl;
        m_Framebuffers = framebuffers;
        m_Background = background;
        m_IsOpaque = background.A >= 1;
        Width = width;
        Height = height;
        m_Plain = new GlSheet(gl, framebuffers, width, height);
    }

    public int Width { get; }

    public int Height { get; }

    public void Begin()
    {
        m_IsSmooth = false;
        m_IsBlank = true;
    }

    /// <param name="withSamples">
    /// Antialiases all edges drawn from now on, which is slow without a graphics card.
    /// </param>
    /// <param name="keeps">Keeps what was drawn before.</param>
    public void Open(bool withSamples, bool keeps = true)
    {
        if (m_IsBlank)
            Clear(m_Plain);
        m_IsBlank = false;
        if (withSamples != m_IsSmooth)
        {
            m_Smooth ??= new GlSheet(m_Gl, m_Framebuffers, Width, Height,
                Math.Min(MostSamples, m_Gl.GetInteger(GLEnum.MaxSamples)));
            var (from, to) = withSamples ? (m_Plain, m_Smooth) : (m_Smooth, m_Plain);
            if (keeps)
                Copy(from, to);
            else
                Clear(to);
            m_IsSmooth = withSamples;
        }
        Resume();
    }

    /// <summary>Continues drawing on the picture after masks and fades.</summary>
    public void Resume()
    {
        (m_IsSmooth ? m_Smooth! : m_Plain).Open();
        // The window's picture stays opaque.
        m_Gl.ColorMask(true, true, true, !m_IsOpaque);
    }

    /// <param name="number">Counted from 1.</param>
    public GlSheet Mask(int number) => Find(m_Masks, number);

    /// <param name="number">Counted from 1.</param>
    public GlSheet Fade(int number) => Find(m_Fades, number);

    public Picture Read()
    {
        Open(withSamples: false);
        var picture = new Picture(Width, Height);
        m_Framebuffers.Read(0, 0, picture);
        return picture;
    }

    /// <summary>Starts with the content of a texture of the same size.</summary>
    public void TakeFrom(GlTexture texture)
    {
        Open(withSamples: false);
        texture.CopyToOpenSheet();
    }

    public void CopyTo(GlTexture texture)
    {
        Open(withSamples: false);
        m_Plain.OpenToRead();
        texture.TakeReadSheet();
    }

    /// <summary>Copies the picture to the window, and scales it when the window's size has changed since.</summary>
    public void CopyTo(WindowArea area, Colour surround)
    {
        Open(withSamples: false);
        m_Framebuffers.Bind(FramebufferTarget.DrawFramebuffer, 0);
        Clear(surround);
        m_Framebuffers.Copy(
            (Width, Height), (area.Left, area.Bottom, area.Width, area.Height), BlitFramebufferFilter.Linear);
    }

    /// <summary>Frees everything but the picture itself. The other sheets are created again when needed.</summary>
    public void FreeSpareSheets()
    {
        Open(withSamples: false);
        foreach (var sheet in m_Masks.Concat(m_Fades))
            sheet.Dispose();
        m_Masks.Clear();
        m_Fades.Clear();
        m_Smooth?.Dispose();
        m_Smooth = null;
    }

    public void Dispose()
    {
        FreeSpareSheets();
        m_Plain.Dispose();
    }

    private GlSheet Find(List<GlSheet> sheets, int number)
    {
        while (sheets.Count < number)
            sheets.Add(new GlSheet(m_Gl, m_Framebuffers, Width, Height));
        return sheets[number - 1];
    }

    private void Clear(GlSheet sheet)
    {
        sheet.Open();
        Clear(m_Background);
    }

    private void Clear(Colour colour)
    {
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.ColorMask(true, true, true, true);
        m_Gl.ClearColor(colour.R, colour.G, colour.B, colour.A);
        m_Gl.Clear(ClearBufferMask.ColorBufferBit);
        m_Gl.Enable(EnableCap.ScissorTest);
    }

    /// <summary>Copies between a multisampled and a plain sheet.</summary>
    private void Copy(GlSheet from, GlSheet to)
    {
        to.Open();
        from.OpenToRead();
        m_Framebuffers.Copy((Width, Height), (0, 0, Width, Height), BlitFramebufferFilter.Nearest);
    }
}
