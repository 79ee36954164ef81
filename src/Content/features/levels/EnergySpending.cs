/*
 * Builds the effect of paying energy: an icon flies from a counter to a price, where a ring of
 * icons bursts. Add places the burst object, has DrawBurst's frames made into clips for it, and
 * puts the flying icon into the bundle as the prefab to spawn. Both returned components sit on the
 * burst object, so the target of the flight and the burst share one place.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Energy that flies from its counter to a price and bursts there.</summary>
internal sealed class EnergySpending(BundleDraft bundle, Artwork kit)
{
    /// <param name="price">Price tag in the panel.</param>
    /// <param name="counter">Picture from which the energy starts.</param>
    /// <param name="layer">Layer above everything, for the flight.</param>
    public (SpendCurrencyTarget Target, CanvasFlashAnimController Burst) Add(
        Pane panel, Vector2 price, SceneObject counter, SceneObject layer)
    {
        var area = new Rect(-150, -150, 300, 300);
        // The area is centred on its own origin, so adding its corner to the price puts the middle
        // of the burst there: a price at (339, 44) gives a corner at (189, -106).
        var burst = panel.Part("Burst", area with { X = price.X + area.X, Y = price.Y + area.Y }).Object;
        burst.AddComponent<CanvasMesh>().TakesRays = false;
        burst.AddComponent<CanvasFlashAnimRenderer>().Data = DrawBurst().AddTo(bundle, "energy_spent_clips", area);

        var flying = Pane.Template("FlyingEnergy", kit, 0, 0);
        flying.Picture("icon-energy", 0, 0, 1.4f);
        var flight = flying.Object.AddComponent<SimpleFlyToHUDMovementController>();
        (flight.randomized, flight.phase1Direction, flight.phase1Distance) = (false, -Vector3.UnitX, 100);
        (flight.phase1Time, flight.phase2Delay, flight.phase2Time) = (0.15f, 0, 0.2f);
        var target = burst.AddComponent<SpendCurrencyTarget>();
        (target.hudElement, target.flyingCurrencyParent) = (counter.Transform, layer);
        target.spawnPrefab = bundle.Add(flying.Object.Name, flying.Object);
        return (target, burst.AddComponent<CanvasFlashAnimController>());
    }

    private FrameClips DrawBurst() => new FrameClips(kit, 60)
        .Add("blank", 1, _ => { })
        .Add(LevelIntro.kEnergyHitAnim, 6, frame =>
        {
            // The root spreads the ring fast at first, and the square delays the fading: at a
            // share of 0.25, reach is 0.5 and alpha 0.94, so the icons sit 62 from the middle.
            var (reach, alpha) = (MathF.Sqrt(frame.Share), 1 - frame.Share * frame.Share);
            for (var i = 0; i < 8; i++)
            {
                var (y, x) = MathF.SinCos(MathF.Tau * i / 8);
                var place = new Vector2(x, y) * (20 + 84 * reach);
                frame.Show("icon-energy", place, alpha, new Vector2(0.6f - 0.25f * reach));
            }
            frame.Show("icon-energy", default, alpha, new Vector2(1.4f + reach));
        })
        .Add(LevelIntro.kEnergyFullAnim, 1, _ => { });
}
