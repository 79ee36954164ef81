/*
 * Gives an image its sprite's native size, at its parent's origin, when the sprite is smaller than
 * the image in either dimension; without a sprite nothing changes.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Marks an image that must not enlarge small sprites.</summary>
public sealed class ImageDontMagnify : Component
{
    public static void Apply(Image image)
    {
        var place = image.Transform.Size;
        if (image.Sprite == null)
            return;
        var native = image.Sprite.Size * Canvas.UnitsPerWorldUnit;
        if (native.X >= place.X && native.Y >= place.Y)
            return;
        image.TakeNativeSize();
        image.Transform.LocalPosition = Vector3.Zero;
    }
}
