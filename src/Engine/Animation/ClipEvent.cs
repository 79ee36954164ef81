namespace Marrowick.Engine;

/// <summary>Calls a method by name on all components of the animator's own object that have it.</summary>
public sealed class ClipEvent
{
    /// <summary>Seconds.</summary>
    public float Time;

    public string Method = "";

    /// <summary>A text, a number or an asset, if the method takes one.</summary>
    public object? Argument;
}
