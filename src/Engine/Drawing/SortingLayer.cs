using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine;

/// <summary>A named sorting layer. Each is drawn over all earlier ones.</summary>
public readonly record struct SortingLayer : IParsable<SortingLayer>
{
    private const int PlaceOfDefault = 2;

    private static readonly string[] s_Names =
    [
        "World BG", "World BG Overlay", "Default", "World Particles", "World UI", "World UI Overlay",
        "Foreground", "UI", "Dynamic Overlay", "TopUI",
    ];

    /// <summary>Relative to "Default", so that an unset value means that layer.</summary>
    private readonly int m_Offset;

    private SortingLayer(int place) => m_Offset = place - PlaceOfDefault;

    /// <summary>Index of the layer; 0 is drawn first.</summary>
    public int Place => m_Offset + PlaceOfDefault;

    public string Name => s_Names[Place];

    /// <summary>Returns "Default" for an unknown name.</summary>
    public static SortingLayer Named(string name) =>
        Array.IndexOf(s_Names, name) is >= 0 and var place ? new SortingLayer(place) : default;

    public static SortingLayer Parse(string text, IFormatProvider? provider = null) => Named(text);

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out SortingLayer result)
    {
        result = text is null ? default : Named(text);
        return text is not null;
    }

    public override string ToString() => Name;
}
