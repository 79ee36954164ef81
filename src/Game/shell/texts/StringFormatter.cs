using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a text whose placeholders are localized texts too.</summary>
public sealed class StringFormatter : Component
{
    [Authored] internal Label m_FormattedText;
    [Authored] internal string m_FormatLocId = "";
    [Authored] internal List<string> m_PlaceholderLocIds = [];

    protected override void Created() =>
        m_FormattedText.Text = StringManager.Instance.FormatString(m_FormatLocId, m_PlaceholderLocIds);
}
