using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>
/// A texture on the graphics card, with mipmaps. Each level is a texture of its own, because mixing two levels would
/// halve the speed without a graphics card.
/// </summary>
internal sealed unsafe class GlTexture
{
    private readonly GL m_Gl;
    private readonly GlFramebuffers m_Framebuffers;
    private readonly TextureWrapMode m_Wrap;

    /// <summary>Each level has half the width and height of the one before. Created on demand.</summary>
    private readonly List<Copy> m_Copies = [];

    /// <summary>Largest mipmap level, so the lowest number, that was drawn since the last <see cref="Reduce"/>.</summary>
    private int m_LargestUsed = int.MaxValue;

    /// <summary>Creates an empty texture, to be filled with pixels.</summary>
    public GlTexture(GL gl, GlFramebuffers framebuffers, Texture texture)
    {
        m_Gl = gl;
        m_Framebuffers = framebuffers;
        m_Wrap = texture.IsRepeating ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        AddCopy(texture.Width, texture.Height);
    }

    /// <summary>Value of the place counter in <see cref="GlTextures"/> when it was uploaded.</summary>
    public int FirstPlace { get; init; }

    /// <summary>Value of the place counter when it was last drawn; -1 before the first time.</summary>
    public int LastPlace { get; set; } = -1;

    /// <summary>True when only mipmaps are left, because nothing has shown the full size for long.</summary>
    public bool IsReduced => m_Copies is [{ Name: 0 }, ..];

    /// <summary>True when the texture has been drawn since the last <see cref="Reduce"/>, but never in full size.</summary>
    private bool IsSmall => m_Copies.Count > 1 && m_LargestUsed is > 0 and < int.MaxValue;

    /// <summary>
    /// Creates the mipmap level if necessary. This changes the render target, which the caller must bind again.
    /// </summary>
    /// <param name="copy">Level, as in <see cref="DrawRun.Copy"/>.</param>
    public void Prepare(int copy)
    {
        while (m_Copies.Count <= copy)
        {
            var last = m_Copies[^1];
            Shrink(last, AddCopy(Math.Max(1, last.Width / 2), Math.Max(1, last.Height / 2)));
        }
    }

    /// <summary>Frees the full size if only mipmaps have been drawn since the last call.</summary>
    public void Reduce()
    {
        if (IsSmall && !IsReduced)
        {
            m_Gl.DeleteTexture(m_Copies[0].Name);
            m_Copies[0] = m_Copies[0] with { Name = 0 };
        }
        m_LargestUsed = int.MaxValue;
    }

    /// <summary>Takes the mipmaps of the reduced texture that this one replaces.</summary>
    public void TakeMipmaps(GlTexture reduced)
    {
        m_Copies.AddRange(reduced.m_Copies.Skip(1));
        reduced.m_Copies.Clear();
    }

    /// <summary>A reduced texture is drawn with its largest mipmap instead of the full size.</summary>
    public void Use(int copy)
    {
        m_LargestUsed = Math.Min(m_LargestUsed, copy);
        m_Gl.BindTexture(TextureTarget.Texture2D, m_Copies[IsReduced ? Math.Max(1, copy) : copy].Name);
    }

    public void Write(int x, int y, int width, int height, ReadOnlySpan<PackedColour> pixels)
    {
        FreeFrom(1);
        // Drivers finish their batch after receiving many pixels.
        m_Framebuffers.HoldWork();
        Use(0);
        m_Gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Bgra,
            PixelType.UnsignedByte, pixels);
    }

    public void Read(int x, int y, Picture target)
    {
        var frame = Attach(FramebufferTarget.ReadFramebuffer, m_Copies[0]);
        m_Framebuffers.Read(x, y, target);
        m_Gl.DeleteFramebuffer(frame);
    }

    /// <summary>Fills the texture from the sheet that is bound for reading, which must have the same size.</summary>
    public void TakeReadSheet()
    {
        FreeFrom(1);
        var frame = Attach(FramebufferTarget.DrawFramebuffer, m_Copies[0]);
        CopyWhole();
        m_Gl.DeleteFramebuffer(frame);
    }

    /// <summary>Copies the texture to the sheet that is bound for drawing, which must have the same size.</summary>
    public void CopyToOpenSheet()
    {
        var frame = Attach(FramebufferTarget.ReadFramebuffer, m_Copies[0]);
        CopyWhole();
        m_Gl.DeleteFramebuffer(frame);
    }

    public void Free() => FreeFrom(0);

    private void CopyWhole()
    {
        var (width, height) = (m_Copies[0].Width, m_Copies[0].Height);
        m_Gl.ColorMask(true, true, true, true);
        m_Framebuffers.Copy((width, height), (0, 0, width, height), BlitFramebufferFilter.Nearest);
    }

    private void FreeFrom(int copy)
    {
        for (; m_Copies.Count > copy; m_Copies.RemoveAt(m_Copies.Count - 1))
            m_Gl.DeleteTexture(m_Copies[^1].Name);
    }

    private Copy AddCopy(int width, int height)
    {
        m_Copies.Add(new Copy(m_Gl.GenTexture(), width, height));
        Use(m_Copies.Count - 1);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Set(TextureParameterName.TextureWrapS, (int)m_Wrap);
        Set(TextureParameterName.TextureWrapT, (int)m_Wrap);
        m_Gl.TexImage2D(TextureTarget.Texture2D, 0, GlSheet.Format, (uint)width, (uint)height, 0, PixelFormat.Bgra,
            PixelType.UnsignedByte, null);
        return m_Copies[^1];
    }

    /// <summary>Each pixel becomes the average of four.</summary>
    private void Shrink(Copy from, Copy to)
    {
        var (source, target) =
            (Attach(FramebufferTarget.ReadFramebuffer, from), Attach(FramebufferTarget.DrawFramebuffer, to));
        m_Framebuffers.Copy((from.Width, from.Height), (0, 0, to.Width, to.Height), BlitFramebufferFilter.Linear);
        m_Gl.DeleteFramebuffer(source);
        m_Gl.DeleteFramebuffer(target);
        // llvmpipe would otherwise round the next picture differently from run to run.
        m_Framebuffers.Finish();
    }

    /// <returns>A framebuffer with the texture attached.</returns>
    private uint Attach(FramebufferTarget use, Copy copy)
    {
        var frame = m_Gl.GenFramebuffer();
        m_Framebuffers.Bind(use, frame);
        m_Gl.FramebufferTexture2D(use, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, copy.Name, 0);
        return frame;
    }

    private void Set(TextureParameterName parameter, int value) =>
        m_Gl.TexParameterI(TextureTarget.Texture2D, parameter, in value);

    private readonly record struct Copy(uint Name, int Width, int Height);
}
