using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A shader with its parameters. Neighbours in the drawing order that share a material are one draw call.
/// </summary>
public sealed class Material : DataAsset
{
    /// <summary>A new shader keeps the parameters that it knows.</summary>
    public Shader Shader;

    /// <summary>Used for shapes without a texture of their own.</summary>
    public Texture? Texture;

    /// <summary>Offset as a fraction of the texture.</summary>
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

    /// <summary>Multiplied with everything drawn with the material, if the shader supports it.</summary>
    public Colour Colour
    {
        get => GetColour(ShaderValue.Colour);
        set => Set(ShaderValue.Colour, value);
    }

    /// <summary>True when only the colour differs from the default material.</summary>
    internal bool IsPlain => Shader == default && Blending == BlendMode.Cover
        && TextureOffset == Vector2.Zero && TextureScale == Vector2.One;

    internal bool TakesSecondTexture => Shader.Code.SecondTexture is not null;

    internal Texture? SecondTexture => m_SecondTexture;

    public bool Has(ShaderValue name) => DefaultOf(name) is not null;

    /// <summary>Returns 0 when the shader has no such parameter.</summary>
    public Vector4 Get(ShaderValue name) =>
        DefaultOf(name) is not { } start ? Vector4.Zero : WasTold(name, out var value) ? value : start;

    public float GetNumber(ShaderValue name) => Get(name).X;

    public Colour GetColour(ShaderValue name)
    {
        var parts = Get(name);
        return new Colour(parts.X, parts.Y, parts.Z, parts.W);
    }

    /// <summary>Does nothing when the shader has no such parameter.</summary>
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

    /// <summary>
    /// Sets the second texture of a shader that uses one. Does nothing when the shader has no such parameter.
    /// </summary>
    public void SetTexture(string name, Texture? texture)
    {
        if (Shader.Code.SecondTexture == name)
            m_SecondTexture = texture;
    }

    public Material Copy()
    {
        var copy = new Material(Name);
        copy.CopyFrom(this);
        return copy;
    }

    /// <summary>Copies everything except the name.</summary>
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

    /// <summary>Returns false when the parameter still has its default value.</summary>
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
