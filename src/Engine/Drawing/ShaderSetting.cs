using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Default value of a shader parameter. Colours use all four numbers, single numbers the first.</summary>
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
