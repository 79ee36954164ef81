using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What the element is coloured with by itself stays.</summary>
public sealed class CanvasColorReplacer(CanvasElement element) : ColorReplacer(element.Tint)
{
    private protected override void Set(Colour color)
    {
        if (element != null)
            element.Tint = color;
    }
}
