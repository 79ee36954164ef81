namespace Marrowick.Engine;

/// <summary>All canvases, hidden ones too, and the layouts that wait for the end of the frame.</summary>
public sealed class Canvases
{
    /// <summary>Layouts that call for others. Beyond that they wait for the next frame.</summary>
    private const int MostRounds = 5;

    private readonly List<Canvas> m_Canvases = [];
    private readonly List<Control> m_Controls = [];
    private readonly LayoutPass m_Pass = new();
    private List<CanvasTransform> m_Marked = [];
    private List<CanvasTransform> m_Running = [];

    internal Canvases() { }

    internal bool IsLayingOut => m_Pass.IsRunning;

    /// <summary>
    /// Gives everything on all canvases its final size and place before the call returns. Otherwise that happens at the
    /// end of each frame.
    /// </summary>
    public void UpdateNow()
    {
        // A layout asks for the others that are under way.
        if (m_Running.Count > 0)
            return;
        FollowScreen();
        for (var round = 0; m_Marked.Count > 0 && round < MostRounds; round++)
        {
            (m_Marked, m_Running) = (m_Running, m_Marked);
            foreach (var marked in m_Running)
            {
                // An earlier one may have come by.
                if (!marked.IsMarked)
                    continue;
                marked.IsMarked = false;
                if (!marked.IsGone && marked.LayoutRoot is { } root)
                    m_Pass.Run(root.SceneObject, endsMarks: true);
            }
            m_Running.Clear();
        }
    }

    internal void LayOut(SceneObject root) => m_Pass.Run(root);

    internal void Mark(CanvasTransform place) => m_Marked.Add(place);

    internal void Add(Canvas canvas) => m_Canvases.Add(canvas);

    internal void Remove(Canvas canvas) => m_Canvases.Remove(canvas);

    internal void Add(Control control) => m_Controls.Add(control);

    internal void Remove(Control control) => m_Controls.Remove(control);

    /// <summary>The last steps before a picture.</summary>
    internal void Finish()
    {
        // A look may switch parts off and on, and controls with them.
        for (var i = 0; i < m_Controls.Count; i++)
            m_Controls[i].Refresh();
        UpdateNow();
    }

    internal void FollowScreen()
    {
        foreach (var canvas in m_Canvases)
            canvas.FollowScreen();
    }
}
