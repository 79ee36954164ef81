/*
 * Wraps an index into ShaderCode.All, so that a shader is a small value to copy and compare. Find
 * turns a name into an index, and both parsing methods rely on it; Code leads back to the
 * definition.
 */
using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine;

/// <summary>Identifies one of the game's shaders. The default value is the default shader.</summary>
public readonly record struct Shader : IParsable<Shader>
{
    /// <summary>
    /// Zero in a default value, so the first entry of ShaderCode.All has to remain the default
    /// shader.
    /// </summary>
    private readonly int m_Place;

    private Shader(int place) => m_Place = place;

    public string Name => Code.Name;

    internal ShaderCode Code => ShaderCode.All[m_Place];

    /// <summary>Returns null for an unknown name.</summary>
    public static Shader? Find(string name)
    {
        for (var place = 0; place < ShaderCode.All.Length; place++)
        {
            // Case matters, and the first match wins if a name occurs twice.
            if (ShaderCode.All[place].Name == name)
                return new Shader(place);
        }
        return null;
    }

    public static Shader Parse(string text, IFormatProvider? provider = null) =>
        Find(text) ?? throw new FormatException($"There is no shader \"{text}\".");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out Shader result)
    {
        var found = text is null ? null : Find(text);
        // On failure the result is still usable: it is the default shader, so callers must check
        // the returned flag.
        result = found ?? default;
        return found is not null;
    }

    public override string ToString() => Name;
}
