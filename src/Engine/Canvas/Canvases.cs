namespace Marrowick.Engine;

/// <summary>All canvases, including hidden ones, and the layouts that are pending until the end of the frame.</summary>
public sealed class Canvases
{
    /// <summary>
    /// Layout passes in one frame when layouts cause further ones. The rest waits for the next frame.
    /// </summary>
    private const int MostRounds = 5;

    private readonly List<Canvas> m_Canvases = [];
    private readonly List<Control> m_Controls = [];
    private readonly LayoutPass m_Pass = new();
    private List<CanvasTransform> m_Marked = [];
    private List<CanvasTransform> m_Running = [];

    internal Canvases() { }

    internal bool IsLayingOut => m_Pass.IsRunning;

    /// <summary>
    /// Updates all positions and sizes before the call returns. Otherwise that happens at the end of each frame.
    /// </summary>
    public void UpdateNow()
    {
        // Called from within a layout.
        if (m_Running.Count > 0)
            return;
        FollowScreen();
        for (var round = 0; m_Marked.Count > 0 && round < MostRounds; round++)
        {
            (m_Marked, m_Running) = (m_Running, m_Marked);
            foreach (var marked in m_Running)
            {
                // An earlier layout may have included it.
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

    /// <summary>Updates controls and layouts before the picture is drawn.</summary>
    internal void Finish()
    {
        // Indexed loop, because refreshing can enable and disable further controls.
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
