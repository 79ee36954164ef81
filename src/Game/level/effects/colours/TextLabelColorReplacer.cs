/*
 * Hands a world label's colour at construction to the base class and writes new colours back.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class TextLabelColorReplacer(WorldLabel textLabel) : ColorReplacer(textLabel.Colour)
{
    private protected override void Set(Colour color)
    {
        if (textLabel != null)
            textLabel.Colour = color;
    }
}
