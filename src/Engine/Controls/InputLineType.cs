namespace Marrowick.Engine;

public enum InputLineType
{
    /// <summary>Enter submits. Pasted line breaks become spaces.</summary>
    SingleLine,

    /// <summary>Long lines wrap. Enter submits.</summary>
    MultiLineSubmit,

    /// <summary>Enter inserts a line break.</summary>
    MultiLineNewline,
}
