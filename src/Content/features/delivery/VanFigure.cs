/*
 * Draws the van as two skeletons, to be laid over each other with something in between. Both come
 * from the same private Make, so they share the bones of van and body, clip names and timing;
 * playing the same clip on both keeps the halves together. The back gets shadow and gifts, the
 * front gets the wheels.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Van in two halves that move together.</summary>
internal sealed class VanFigure(Artwork art)
{
    private const float Beyond = 20;

    /// <summary>Positions of the wheels, in pixels from the van's origin.</summary>
    private static readonly Vector2[] s_Hubs = [new(-190, 50), new(196, 50)];

    public (SkeletonData Back, SkeletonData Front) Make() =>
        (Make("delivery-van-back", hasWheels: false), Make("delivery-van-front", hasWheels: true));

    private SkeletonData Make(string body, bool hasWheels)
    {
        // Body and wheels hang from separate bones below the van, so tilting or squashing the body
        // leaves the wheels as they are.
        var van = new SkeletonDraft { UsualMix = 0 }.Bone("van", "").Bone("body", "van");
        if (!hasWheels)
            van.Slot("shadow", "van", art.SpriteOf("delivery-van-shadow"));
        van.Slot("body", "body", art.SpriteOf(body));
        if (!hasWheels)
        {
            foreach (var (gift, x, size) in new[] { ("gift-grape-closed", -200, 0.7f), ("gift-gold-closed", -96, 0.62f) })
                van.Bone(gift, "body", new Vector2(x, 146) / Artwork.PixelsPerUnit, scale: new Vector2(size))
                    .Slot(gift, gift, art.SpriteOf(gift));
        }
        var wheels = hasWheels ? s_Hubs : [];
        for (var i = 0; i < wheels.Length; i++)
            van.Bone($"wheel {i}", "van", wheels[i] / Artwork.PixelsPerUnit)
                .Slot($"wheel {i}", $"wheel {i}", art.SpriteOf("delivery-van-wheel"));

        const float turn = 360;
        var driving = van.Loop("Driving", 400).Squash("body", (0, new(1, 1)), (200, new(0.995f, 1.012f)));
        var arriving = van.Clip("DeliverArrive")
            .Turn("body", (0, 0), (160, -2.4f), (380, 1.2f), (560, 0))
            .Squash("body", (0, new(1, 1)), (200, new(1.02f, 0.97f)), (420, new(0.99f, 1.02f)), (600, new(1, 1)));
        var leaving = van.Clip("DeliverLeaveClosed")
            .Squash("body", (0, new(1, 1)), (220, new(1.03f, 0.96f)), (420, new(1, 1)))
            .Move("van", (0, default), (260, new(-0.3f, 0)), (1500, new(Beyond, 0), Ease.InCubic));
        van.Clip("BoxImpact").Squash(
            "body", (0, new(1, 1)), (90, new(1.03f, 0.95f)), (240, new(0.98f, 1.03f)), (400, new(1, 1)));
        for (var i = 0; i < wheels.Length; i++)
        {
            // -360 shows the same angle as 0, so the loop restarts without a visible jump.
            driving.Turn($"wheel {i}", (0, 0, Ease.Linear), (399, -turn, Ease.Linear));
            arriving.Turn($"wheel {i}", (0, 0), (200, -40));
            // Rolls back 30 while the van backs by 0.3, then turns to -8 * 360 = -2880 with the
            // times and easing of the van's move, so wheels and van speed up together.
            leaving.Turn($"wheel {i}", (0, 0), (260, 30), (1500, -8 * turn, Ease.InCubic));
        }
        return van.Finish();
    }
}
