using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the localized text of a label.</summary>
public sealed class StringSetterRichText : Component
{
    [Authored] internal Label? m_LocalizedText;
    [Authored] internal string m_LocId = "";

    protected override void Created()
    {
        if (m_LocalizedText != null)
            m_LocalizedText.Text = StringManager.Instance.GetString(m_LocId);
    }
}
