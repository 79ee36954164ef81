namespace Marrowick.Engine;

public enum InputLineType
{
    /// <summary>Enter submits. What is pasted becomes one line.</summary>
    SingleLine,

    /// <summary>Long lines go on below. Enter submits all the same.</summary>
    MultiLineSubmit,

    /// <summary>Enter begins a new line.</summary>
    MultiLineNewline,
}
