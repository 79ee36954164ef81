namespace Marrowick.Engine;

public partial class CanvasTransform
{
    /// <summary>How many components at work on this object give out sizes and places.</summary>
    internal int Controllers { get; set; }

    /// <summary>Waits for a new layout.</summary>
    internal bool IsMarked { get; set; }

    /// <summary>The outermost layout that a change here may reach; none where nothing is laid out.</summary>
    internal CanvasTransform? LayoutRoot
    {
        get
        {
            var root = Controllers > 0 ? this : null;
            for (var above = Above; above is { Controllers: > 0 }; above = above.Above)
                root = above;
            return root;
        }
    }

    private CanvasTransform? Above => SceneObject is { Parent.Transform: CanvasTransform above } ? above : null;

    /// <summary>
    /// Gives everything below its final size and place before the call returns, also while it is hidden. Otherwise
    /// layouts wait for the end of the frame.
    /// </summary>
    public void LayOutNow()
    {
        if (!CanUse())
            return;
        if (SceneObject.Stage == ObjectStage.Live)
            SceneObject.Host.Canvases.LayOut(SceneObject);
        else
            new LayoutPass().Run(SceneObject);
    }

    /// <summary>Something has changed that layouts go by.</summary>
    public void MarkLayout()
    {
        if (IsMarked || Controllers == 0 && Above is not { Controllers: > 0 })
            return;
        IsMarked = true;
        SceneObject.Host.Canvases.Mark(this);
    }

    internal override void ChildrenChanged() => MarkLayout();

    /// <summary>A layout at work knows which sizes it has changed.</summary>
    private void MarkResized()
    {
        if ((Controllers > 0 || Above is { Controllers: > 0 }) && !SceneObject.Host.Canvases.IsLayingOut)
            MarkLayout();
    }
}
