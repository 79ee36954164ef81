using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>A texture on the card, with smaller copies of itself that keep it smooth when it is shown small.</summary>
internal sealed unsafe class GlTexture
{
    /// <summary>Half a step towards the larger copy: the next smaller one is soft until it fits exactly.</summary>
    private const float CopyChoice = -0.5f;

    private readonly GL m_Gl;
    private readonly uint m_Name;
    private bool m_HasStaleCopies;

    public GlTexture(GL gl, int width, int height, bool isRepeating, ReadOnlySpan<PackedColour> pixels)
    {
        m_Gl = gl;
        m_Name = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, m_Name);
        // Cards without hardware take a quarter of a second to make the smaller copies of one atlas.
        for (var level = 0; ; level++)
        {
            gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            if (width == 1 && height == 1)
                break;
            pixels = SmallCopy.Halve(pixels, width, height);
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        Set(TextureParameterName.TextureMinFilter, TextureMinFilter.LinearMipmapLinear);
        Set(TextureParameterName.TextureMagFilter, TextureMagFilter.Linear);
        m_Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, CopyChoice);
        var wrap = isRepeating ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        Set(TextureParameterName.TextureWrapS, wrap);
        Set(TextureParameterName.TextureWrapT, wrap);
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

    public void Free() => m_Gl.DeleteTexture(m_Name);

    private void Set<T>(TextureParameterName parameter, T value) where T : struct, Enum =>
        m_Gl.TexParameter(TextureTarget.Texture2D, parameter, (int)(object)value);
}
