using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Text stored in a scene.</summary>
public sealed class SerializedString : Component
{
    [Authored] internal string m_Text = "";

    public string Text => m_Text;
}
