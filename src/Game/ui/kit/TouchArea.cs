using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Takes fingers where nothing is to be seen, so that small buttons are easy to hit.</summary>
public sealed class TouchArea : CanvasElement
{
    protected override void Fill(Shape shape) { }
}
