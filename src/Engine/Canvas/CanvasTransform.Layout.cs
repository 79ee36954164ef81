namespace Marrowick.Engine;

public partial class CanvasTransform
{
    /// <summary>Number of enabled layout controllers on this object.</summary>
    internal int Controllers { get; set; }

    /// <summary>Set while a new layout is pending.</summary>
    internal bool IsMarked { get; set; }

    /// <summary>The outermost layout that a change here can affect; null outside of layouts.</summary>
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
    /// Lays out all descendants before the call returns, even while hidden. Otherwise layouts run at the end of the
    /// frame.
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

    /// <summary>Requests a new layout, after a change that affects it.</summary>
    public void MarkLayout()
    {
        if (IsMarked || Controllers == 0 && Above is not { Controllers: > 0 })
            return;
        IsMarked = true;
        SceneObject.Host.Canvases.Mark(this);
    }

    internal override void ChildrenChanged() => MarkLayout();

    /// <summary>Does nothing while layouts run, since they cause the size changes themselves.</summary>
    private void MarkResized()
    {
        if ((Controllers > 0 || Above is { Controllers: > 0 }) && !SceneObject.Host.Canvases.IsLayingOut)
            MarkLayout();
    }
}
