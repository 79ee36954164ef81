using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A short text that comes and goes by itself.</summary>
public sealed class ToasterMessage : Component
{
    /// <summary>Null while it is hidden.</summary>
    internal string? Shown { get; private set; }

    public void ShowMessage(string message) => Shown = message;

    public void Hide() => Shown = null;
}
