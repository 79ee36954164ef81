using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>
/// A texture on the card, with smaller copies of itself that keep it smooth when it is shown small. Each is a texture of
/// its own: whatever mixes two of them costs a game without a graphics card half of its speed.
/// </summary>
internal sealed unsafe class GlTexture
{
    private readonly GL m_Gl;
    private readonly uint[] m_Copies = new uint[1 + SmallCopy.Most];
    private readonly (int Width, int Height)[] m_Sizes = new (int, int)[1 + SmallCopy.Most];

    public GlTexture(GL gl, Texture texture)
    {
        m_Gl = gl;
        gl.GenTextures(m_Copies);
        var wrap = (int)(texture.IsRepeating ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        var pixels = texture.Pixels.AsSpan();
        var (width, height) = (texture.Width, texture.Height);
        for (var copy = 0; copy <= SmallCopy.Most; copy++)
        {
            Use(copy);
            Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
            Set(TextureParameterName.TextureWrapS, wrap);
            Set(TextureParameterName.TextureWrapT, wrap);
            gl.TexImage2D<PackedColour>(TextureTarget.Texture2D, 0, GlSheet.Format, (uint)width, (uint)height, 0,
                PixelFormat.Bgra, PixelType.UnsignedByte, pixels[..(width * height)]);
            m_Sizes[copy] = (width, height);
            (width, height) = SmallCopy.Halve(pixels, width, height);
        }
    }

    /// <param name="copy">As in <see cref="DrawRun.Copy"/>.</param>
    public void Use(int copy) => m_Gl.BindTexture(TextureTarget.Texture2D, m_Copies[copy]);

    public void Write(int x, int y, int width, int height, ReadOnlySpan<PackedColour> pixels)
    {
        Use(0);
        m_Gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Bgra,
            PixelType.UnsignedByte, pixels);
        for (var copy = 1; copy <= SmallCopy.Most; copy++)
            Halve(copy - 1, copy);
    }

    public void Read(int x, int y, Picture target)
    {
        var frame = Attach(FramebufferTarget.ReadFramebuffer, 0);
        m_Gl.ReadPixels(x, y, (uint)target.Width, (uint)target.Height, PixelFormat.Bgra, PixelType.UnsignedByte,
            target.Pixels.AsSpan());
        m_Gl.DeleteFramebuffer(frame);
    }

    public void Free() => m_Gl.DeleteTextures(m_Copies);

    private void Halve(int from, int to)
    {
        var (source, target) = (Attach(FramebufferTarget.ReadFramebuffer, from), Attach(FramebufferTarget.DrawFramebuffer, to));
        m_Gl.Disable(EnableCap.ScissorTest);
        m_Gl.BlitFramebuffer(0, 0, m_Sizes[from].Width, m_Sizes[from].Height, 0, 0, m_Sizes[to].Width, m_Sizes[to].Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
        m_Gl.DeleteFramebuffer(source);
        m_Gl.DeleteFramebuffer(target);
    }

    /// <returns>A frame that holds the copy.</returns>
    private uint Attach(FramebufferTarget use, int copy)
    {
        var frame = m_Gl.GenFramebuffer();
        m_Gl.BindFramebuffer(use, frame);
        m_Gl.FramebufferTexture2D(use, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, m_Copies[copy], 0);
        return frame;
    }

    private void Set(TextureParameterName parameter, int value) =>
        m_Gl.TexParameterI(TextureTarget.Texture2D, parameter, in value);
}
