namespace Marrowick.Engine;

/// <summary>Lays out an object with all its descendants.</summary>
internal sealed class LayoutPass
{
    /// <summary>Parents come before children.</summary>
    private readonly List<LayoutController> m_Controllers = [];

    public bool IsRunning => m_Controllers.Count > 0;

    /// <summary>Can be called again while it runs.</summary>
    /// <param name="endsMarks">Clears the pending layout requests below the root.</param>
    public void Run(SceneObject root, bool endsMarks = false)
    {
        var first = m_Controllers.Count;
        Collect(root, endsMarks);
        var end = m_Controllers.Count;
        for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
        {
            for (var i = end - 1; i >= first; i--)
                Guard.Run((Layout: m_Controllers[i], axis), static step => step.Layout.Measure(step.axis));
            for (var i = first; i < end; i++)
                Guard.Run((Layout: m_Controllers[i], axis), static step => step.Layout.Arrange(step.axis));
        }
        m_Controllers.RemoveRange(first, end - first);
    }

    private void Collect(SceneObject part, bool endsMarks)
    {
        if (endsMarks && part.Transform is CanvasTransform transform)
            transform.IsMarked = false;
        var first = m_Controllers.Count;
        foreach (var component in part.ComponentList)
        {
            if (component is not LayoutController { IsEnabled: true, IsDoomed: false } layout)
                continue;
            // A rectangle's own size must be known before its children are arranged.
            if (layout is ContentFitter)
                m_Controllers.Insert(first, layout);
            else
                m_Controllers.Add(layout);
        }
        foreach (var child in part.ChildList)
        {
            if (child.IsActive && !child.IsDoomed)
                Collect(child, endsMarks);
        }
    }
}
