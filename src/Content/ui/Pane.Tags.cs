using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

internal partial class Pane
{
    /// <summary>Short text on the edge of a plate or button. It grows to both sides.</summary>
    /// <param name="drawing">"tag-paper" or "tag-coral".</param>
    public Pane Tag(string drawing, float x, float y)
    {
        var size = m_Art[drawing].Frame;
        var tag = Part("Tag", new Rect(x - size.X / 2, y - size.Y / 2, size.X, size.Y));
        tag.Fill(drawing).SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        tag.Line(air: 24, gap: 8);
        tag.Object.AddComponent<ContentFitter>().FitsWidth = true;
        return tag;
    }

    /// <summary>Adds an empty pane of size 0, whose children are placed around this point.</summary>
    public Pane Point(string name, float x, float y, float scale = 1)
    {
        var point = Part(name, new Rect(x, y, 0, 0));
        point.Transform.LocalScale = new Vector3(scale, scale, 1);
        return point;
    }
}
