using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the localized text of a label.</summary>
public sealed class StringSetterRichText : Component
{
    [Authored] internal Label m_LocalizedText;
    [Authored] internal string m_LocId = "";

    protected override void Created() => m_LocalizedText.Localize(m_LocId);
}
