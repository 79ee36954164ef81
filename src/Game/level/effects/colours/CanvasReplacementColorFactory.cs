/*
 * Recolours canvas elements, keeping one replacer for each until it is reverted, so that the tint
 * remembered is the one before recolouring.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CanvasReplacementColorFactory : AReplacementColorFactory<CanvasElement>
{
    protected override ColorReplacer? GetReplacer(CanvasElement renderer)
    {
        if (renderer == null)
            return null;
        if (!m_Replacers.TryGetValue(renderer, out var replacer))
            m_Replacers.Add(renderer, replacer = new CanvasColorReplacer(renderer));
        return replacer;
    }
}
