/*
 * Hands a skeleton's colour at construction to the base class and writes new colours back.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SkeletonColorReplacer(SkeletonRenderer skeleton) : ColorReplacer(skeleton.Colour)
{
    private protected override void Set(Colour color)
    {
        if (skeleton != null)
            skeleton.Colour = color;
    }
}
