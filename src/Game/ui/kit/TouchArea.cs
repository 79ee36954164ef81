using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Invisible area that accepts touches, to make small buttons easier to hit.</summary>
public sealed class TouchArea : CanvasElement
{
    protected override void Fill(Shape shape) { }
}
