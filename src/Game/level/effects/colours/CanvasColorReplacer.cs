using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces the tint of a canvas element.</summary>
public sealed class CanvasColorReplacer(CanvasElement element) : ColorReplacer(element.Tint)
{
    private protected override void Set(Colour color)
    {
        if (element != null)
            element.Tint = color;
    }
}
