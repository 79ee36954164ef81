using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A text that a scene brings along.</summary>
public sealed class SerializedString : Component
{
    [Authored] internal string m_Text = "";

    public string Text => m_Text;
}
