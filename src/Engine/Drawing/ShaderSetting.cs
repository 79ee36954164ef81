using System.Numerics;

namespace Marrowick.Engine;

/// <summary>What a shader is told. Colours fill all four numbers, single numbers the first.</summary>
internal record struct ShaderSetting
{
    public ShaderValue Name;
    public Vector4 Value;

    public ShaderSetting(ShaderValue name, Vector4 value)
    {
        Name = name;
        Value = value;
    }
}
