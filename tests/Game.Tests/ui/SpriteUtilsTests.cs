/*
 * Checks how sprites are sized and placed when their pivots are not in the middle. Show makes a
 * sprite of 200 by 100 with its pivot in pixels, and the tests compare the resulting bounds. Both
 * placing calls run twice, because a repeated call must not move or scale the sprite further.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class SpriteUtilsTests : GameTest
{
    [Fact]
    public void A_background_fills_the_view_wherever_its_pivot_and_however_large_its_parent()
    {
        var camera = SceneObject.Create("camera").AddComponent<Camera>();
        camera.HalfHeight = 3;
        camera.Transform.Position = new Vector3(5, 1, -10);
        var parent = SceneObject.Create("parent");
        parent.Transform.LocalScale = new Vector3(2, 4, 1);
        var background = Show(new Vector2(0, 0), parent);
        for (var i = 0; i < 2; i++)
        {
            SpriteUtils.SetSpriteToFullscreenSize(background, camera);
            // The camera at height 1 sees 3 up and down, so from -2 to 4. The parent's scale of 2
            // by 4 has to be cancelled out.
            Assert.Equal(new Vector3(5 - 3 * camera.Aspect, -2, 0), background.Bounds.Min);
            Assert.Equal(new Vector3(5 + 3 * camera.Aspect, 4, 0), background.Bounds.Max);
        }
    }

    [Fact]
    public void Sprites_with_other_pivots_stay_in_their_place()
    {
        var dish = Show(new Vector2(200, 0));
        dish.Transform.Position = new Vector3(1, 2, 3);
        SpriteUtils.FitSize(dish, 1, 1);
        // Twice as wide as high, the sprite is limited by its width: 1 by 0.5, not stretched to
        // the square.
        Assert.Equal(new Vector2(1, 0.5f), dish.Size);
        Vector2[]? places = null;
        for (var i = 0; i < 2; i++)
            SpriteUtils.CompensateForEachPivotPoint(ref places, SpritePivotFitter.CenterPivotRatio, [dish]);
        // The pivot is the lower right corner, so it must lie at (1.5, 1.75) for the middle to be
        // at (1, 2). The places kept from the first round stop the second from adding that shift
        // again.
        Assert.Equal(new Vector3(1, 2, 3), dish.Bounds.Centre);
    }

    private static SpriteRenderer Show(Vector2 pivot, SceneObject? parent = null)
    {
        var shown = SceneObject.Create("sprite", parent).AddComponent<SpriteRenderer>();
        shown.Sprite = new Sprite(new Texture(200, 100, new PackedColour[200 * 100]), new Rect(0, 0, 200, 100), pivot);
        return shown;
    }
}
