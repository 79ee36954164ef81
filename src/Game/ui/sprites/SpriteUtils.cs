using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class SpriteUtils
{
    /// <summary>Creates a sprite from the whole texture with a central pivot.</summary>
    public static Sprite Create(Texture texture)
    {
        var size = new Vector2(texture.Width, texture.Height);
        return new Sprite(texture, new Rect(0, 0, size.X, size.Y), size / 2);
    }

    /// <summary>Scales the sprite to fill a camera's view.</summary>
    /// <param name="camera">Null for the main camera.</param>
    public static void SetSpriteToFullscreenSize(SpriteRenderer? renderer, Camera? camera = null)
    {
        if (camera == null)
            camera = Runtime.Drawing.MainCamera;
        if (renderer == null || renderer.Sprite == null || camera == null)
            return;
        var (sprite, place) = (renderer.Sprite, renderer.Transform);
        var view = new Vector2(camera.Aspect, 1) * 2 * camera.HalfHeight;
        var scale = view / sprite.Size;
        var above = renderer.SceneObject.Parent == null ? Vector3.One : renderer.SceneObject.Parent.Transform.Scale;
        place.LocalScale = new Vector3(scale.X / above.X, scale.Y / above.Y, 1);
        var middle = camera.Transform.Position;
        var way = (sprite.Pivot / sprite.Area.Size - SpritePivotFitter.CenterPivotRatio) * view;
        place.Position = new Vector3(middle.X + way.X, middle.Y + way.Y, place.Position.Z);
        var collider = renderer.GetComponent<BoxCollider>();
        if (collider != null)
            collider.Size = sprite.Size;
    }

    /// <summary>Scales the sprite to fit into a box, keeping its aspect ratio.</summary>
    public static void FitSize(SpriteRenderer? renderer, float maxWidth, float maxHeight)
    {
        if (renderer == null || renderer.Sprite == null)
            return;
        var size = renderer.Sprite.Size;
        renderer.Size = size * Math.Min(maxWidth / size.X, maxHeight / size.Y);
    }

    /// <summary>
    /// Places a reference point of each sprite at its renderer's original position. May be called again for new
    /// sprites.
    /// </summary>
    /// <param name="spriteOriginalLocalPositions">Original positions; filled by the first call.</param>
    /// <param name="referencePivotPoint">Relative to the sprite's size.</param>
    public static void CompensateForEachPivotPoint(
        ref Vector2[]? spriteOriginalLocalPositions, Vector2 referencePivotPoint, SpriteRenderer[]? spritesToReposition)
    {
        if (spritesToReposition is not { Length: > 0 })
            return;
        if (spriteOriginalLocalPositions?.Length != spritesToReposition.Length)
            spriteOriginalLocalPositions = Array.ConvertAll(spritesToReposition, static renderer =>
                new Vector2(renderer.Transform.LocalPosition.X, renderer.Transform.LocalPosition.Y));
        foreach (var (i, renderer) in spritesToReposition.Index())
        {
            if (renderer.Sprite == null)
                continue;
            var fitter = new SpritePivotFitter(renderer, spriteOriginalLocalPositions[i], referencePivotPoint);
            renderer.Transform.LocalPosition = fitter.CompensateLocalPosition(renderer.Transform.LocalPosition.Z);
        }
    }
}
