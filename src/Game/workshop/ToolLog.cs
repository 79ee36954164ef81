using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Output of a developer tool, newest line last. The oldest lines are dropped when there are too many.
/// </summary>
public sealed class ToolLog : Component
{
    public const int MostLines = 500;

    [Authored] internal Label m_Label;
    [Authored] internal ScrollView m_View;

    private readonly Queue<string> m_Lines = [];
    private bool m_HasNews;
    private int m_FramesToEnd;

    public IReadOnlyCollection<string> Lines => m_Lines;

    public void Write(string line)
    {
        m_Lines.Enqueue(line);
        while (m_Lines.Count > MostLines)
            m_Lines.Dequeue();
        m_HasNews = true;
    }

    public void Clear()
    {
        m_Lines.Clear();
        m_HasNews = true;
    }

    protected override void LateFrame()
    {
        if (m_HasNews)
        {
            m_HasNews = false;
            m_Label.Text = string.Join('\n', m_Lines);
            m_FramesToEnd = 2;
        }
        // The new content height is known one frame later.
        if (m_FramesToEnd > 0 && --m_FramesToEnd == 0)
            m_View.Position = default;
    }
}
