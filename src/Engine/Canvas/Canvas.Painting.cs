/*
 * Paints a canvas into a vertex batch, depth first. Fill gathers the alpha and clips of the
 * ancestors, then Paint walks down and draws an element before its children. Both pop what they
 * push, so the batch stays balanced.
 */
namespace Marrowick.Engine;

public sealed partial class Canvas
{
    internal override void Fill(VertexBatch batch)
    {
        // Alpha and clips of the ancestors apply, too, when a part is drawn on its own.
        var alpha = 1f;
        var clips = 0;
        for (var o = SceneObject.Parent; o is not null; o = o.Parent)
        {
            var above = new CanvasPart(o);
            if (above.Canvas is { IsOn: false })
                alpha = 0;
            if (above.Group is not null)
                alpha *= above.Group.Alpha;
            if (above.Clip is null)
                continue;
            above.Clip.Open(batch);
            clips++;
        }
        Paint(SceneObject, batch, alpha);
        for (; clips > 0; clips--)
            batch.PopClip();
    }

    /// <param name="alpha">Combined alpha of all ancestors.</param>
    private void Paint(SceneObject owner, VertexBatch batch, float alpha)
    {
        if (!owner.IsActiveInTree)
            return;
        var part = new CanvasPart(owner);
        // A nested canvas with its own order is left out, since IsSeenBy lets it be drawn on its
        // own. The canvas being painted must pass even if it has one.
        if (part.Canvas is { } other && other != this && (!other.IsOn || other.HasOwnOrder))
            return;
        if (part.Group is not null)
            alpha *= part.Group.Alpha;
        if (alpha <= 0)
            return;

        batch.PushFade(alpha);
        part.Element?.Draw(batch, part.Outline);
        part.Clip?.Open(batch);
        // The pushed fade already covers the children, so they start from 1; passing alpha on
        // would apply it twice.
        foreach (var child in owner.ChildList)
            Paint(child, batch, alpha: 1);
        if (part.Clip is not null)
            batch.PopClip();
        batch.PopFade();
    }
}
