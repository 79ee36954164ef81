using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// How a surface is drawn: a shader and what it is told. What shares a material and lies together is drawn in one go.
/// </summary>
public sealed class Material : DataAsset
{
    /// <summary>A new one takes over what the old one was told, as far as it knows it.</summary>
    public Shader Shader;

    /// <summary>For surfaces that bring no texture of their own.</summary>
    public Texture? Texture;

    /// <summary>In shares of the texture.</summary>
    public Vector2 TextureOffset;

    public Vector2 TextureScale = Vector2.One;

    public BlendMode Blending;

    [Authored] private List<ShaderSetting> m_Values = [];
    [Authored] private Texture? m_SecondTexture;

    public Material() { }

    public Material(string name, Shader shader = default)
    {
        Name = name;
        Shader = shader;
    }

    /// <summary>Multiplied into everything that is drawn with the material, if its shader does that.</summary>
    public Colour Colour
    {
        get => GetColour(ShaderValue.Colour);
        set => Set(ShaderValue.Colour, value);
    }

    /// <summary>Nothing but the plain way of drawing, perhaps in another colour.</summary>
    internal bool IsPlain => Shader == default && Blending == BlendMode.Cover
        && TextureOffset == Vector2.Zero && TextureScale == Vector2.One;

    internal bool TakesSecondTexture => Shader.Code.SecondTexture is not null;

    internal Texture? SecondTexture => m_SecondTexture;

    public bool Has(ShaderValue name) => DefaultOf(name) is not null;

    /// <summary>0 when the shader does not know it.</summary>
    public Vector4 Get(ShaderValue name) =>
        DefaultOf(name) is not { } start ? Vector4.Zero : WasTold(name, out var value) ? value : start;

    public float GetNumber(ShaderValue name) => Get(name).X;

    public Colour GetColour(ShaderValue name)
    {
        var parts = Get(name);
        return new Colour(parts.X, parts.Y, parts.Z, parts.W);
    }

    /// <summary>Nothing happens when the shader does not know it.</summary>
    public void Set(ShaderValue name, Vector4 value)
    {
        if (!Has(name))
            return;
        if (Find(name) is >= 0 and var place)
            m_Values[place] = new ShaderSetting(name, value);
        else
            m_Values.Add(new ShaderSetting(name, value));
    }

    public void Set(ShaderValue name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(ShaderValue name, Colour value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    /// <summary>For a shader that mixes two. Nothing happens when it does not know the name.</summary>
    public void SetTexture(string name, Texture? texture)
    {
        if (Shader.Code.SecondTexture == name)
            m_SecondTexture = texture;
    }

    public Texture? GetTexture(string name) => Shader.Code.SecondTexture == name ? m_SecondTexture : null;

    public Material Copy()
    {
        var copy = new Material(Name);
        copy.CopyFrom(this);
        return copy;
    }

    /// <summary>All but the name.</summary>
    internal void CopyFrom(Material other)
    {
        Shader = other.Shader;
        m_Values.Clear();
        m_Values.AddRange(other.m_Values);
        m_SecondTexture = other.m_SecondTexture;
        Texture = other.Texture;
        TextureOffset = other.TextureOffset;
        TextureScale = other.TextureScale;
        Blending = other.Blending;
    }

    public override string ToString() => Name;

    /// <summary>False when only the shader's own beginning is known.</summary>
    internal bool WasTold(ShaderValue name, out Vector4 value)
    {
        var place = Find(name);
        value = place < 0 ? default : m_Values[place].Value;
        return place >= 0;
    }

    private int Find(ShaderValue name)
    {
        for (var i = 0; i < m_Values.Count; i++)
        {
            if (m_Values[i].Name == name)
                return i;
        }
        return -1;
    }

    private Vector4? DefaultOf(ShaderValue name)
    {
        foreach (ref readonly var setting in Shader.Code.Values.AsSpan())
        {
            if (setting.Name == name)
                return setting.Value;
        }
        return null;
    }
}
