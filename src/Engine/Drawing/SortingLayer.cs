using System.Diagnostics.CodeAnalysis;

namespace Marrowick.Engine;

/// <summary>One of the sheets on which everything visible lies; each covers all earlier ones.</summary>
public readonly record struct SortingLayer : IParsable<SortingLayer>
{
    private const int PlaceOfDefault = 2;

    private static readonly string[] s_Names =
    [
        "World BG", "World BG Overlay", "Default", "World Particles", "World UI", "World UI Overlay",
        "Foreground", "UI", "Dynamic Overlay", "TopUI",
    ];

    /// <summary>Counted from "Default", so that a value nobody set means that.</summary>
    private readonly int m_Offset;

    private SortingLayer(int place) => m_Offset = place - PlaceOfDefault;

    /// <summary>0 for the hindmost.</summary>
    public int Place => m_Offset + PlaceOfDefault;

    public string Name => s_Names[Place];

    /// <summary>"Default" when there is none of that name.</summary>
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
