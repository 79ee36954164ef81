using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine;

/// <summary>
/// Name of a shader parameter, such as "_Color". Converts from a string; code that sets a value in every frame should
/// keep an instance.
/// </summary>
public readonly record struct ShaderValue : IParsable<ShaderValue>
{
    private static readonly Lock s_Lock = new();
    private static readonly OrderedDictionary<string, int> s_Names = new() { [""] = 0 };

    private readonly int m_Number;

    private ShaderValue(int number) => m_Number = number;

    public static ShaderValue Colour { get; } = "_Color";

    public static implicit operator ShaderValue(string name)
    {
        lock (s_Lock)
        {
            s_Names.TryAdd(name, s_Names.Count);
            return new ShaderValue(s_Names[name]);
        }
    }

    public static ShaderValue Parse(string text, IFormatProvider? provider = null) => text;

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out ShaderValue result)
    {
        result = text ?? "";
        return text is not null;
    }

    public override string ToString()
    {
        lock (s_Lock)
            return s_Names.GetAt(m_Number).Key;
    }
}
