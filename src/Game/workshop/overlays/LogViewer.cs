using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Has a place for lines of one topic. The log has no topics yet, so it stays empty.</summary>
public sealed class LogViewer : Component
{
    [Authored] internal string m_TopicToDisplay = "";

    private Label? m_Label;

    protected override void Started() => m_Label = GetComponent<Label>();

    public override string ToString() => $"{m_TopicToDisplay}: {(m_Label == null ? "" : m_Label.Text)}";
}
