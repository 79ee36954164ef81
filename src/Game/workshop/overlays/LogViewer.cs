using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the log lines of a topic. Always empty, because the log has no topics.</summary>
public sealed class LogViewer : Component
{
    [Authored] internal string m_TopicToDisplay = "";

    private Label? m_Label;

    protected override void Started() => m_Label = GetComponent<Label>();

    public override string ToString() => $"{m_TopicToDisplay}: {(m_Label == null ? "" : m_Label.Text)}";
}
