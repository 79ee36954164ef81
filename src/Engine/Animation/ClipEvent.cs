namespace Marrowick.Engine;

/// <summary>Calls a method by name on all components of the animator's own object that have it.</summary>
public sealed class ClipEvent
{
    /// <summary>In seconds.</summary>
    public float Time;

    public string Method = "";

    /// <summary>A string, number or asset, if the method has a parameter.</summary>
    public object? Argument;
}
