/*
 * Builds the brisko meter in the HUD, and draws its flames and smoke as frame clips. AddTo
 * assembles the pictures and hands those that change to the component of BriskoMeterComponentView,
 * with both fills at 0. AddPlayer makes players of the clips from MakeBlaze and MakeSmoke: the
 * first goes to that component, the second to the outro action, which names its clip by label.
 * Coordinates start at the dial's centre, with y down.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Meter of brisko mode.</summary>
/// <param name="bundle">Bundle of the venue, for the clips.</param>
internal sealed class BriskoDial(Artwork art, BundleDraft bundle)
{
    /// <summary>
    /// Reaches from -130 to 130 across and from -150 to 110 down, with more room above because the
    /// flames stand on the upper half.
    /// </summary>
    private static readonly Rect s_BlazeArea = new(-130, -150, 260, 260);
    private static readonly Rect s_SmokeArea = new(-130, -190, 260, 290);

    /// <summary>Flames around the upper half of the dial, from back to front.</summary>
    private static readonly (Vector2 Foot, float Angle, float Size)[] s_Flames =
    [
        (new(-44, 5), -53, 0.66f), (new(-40, -18), -36, 0.9f), (new(37, -23), 32, 0.66f), (new(44, 3), 52, 0.6f),
        (new(-25, -36), -19, 1.05f), (new(22, -38), 16, 0.98f), (new(0, -44), 0, 1.22f),
    ];

    /// <param name="hud">Pane of size 0 in the HUD.</param>
    /// <param name="effect">Says what brisko mode does, as long as it lasts.</param>
    public void AddTo(Pane hud, SceneObject effect)
    {
        var place = hud.With(art);
        var dial = place.Point("Brisko Meter", 0, 0);
        dial.Object.AddComponent<PulseAnimation>();
        dial.Object.AddComponent<TutorialInteractible>();
        var meter = dial.Object.AddComponent<BriskoMeterComponentView>().m_Component;
        meter.anim = AddPlayer(dial, "Blaze", s_BlazeArea, MakeBlaze());
        dial.Picture("brisko-dial", 0, 0);
        meter.fillImg = dial.Picture("brisko-dial-fill", 0, 0);
        (meter.fillImg.Mode, meter.fillImg.FillOrigin, meter.fillImg.FillAmount) = (ImageMode.Radial, Side.Top, 0);
        dial.Picture("brisko-dial-gloss", 0, 0);
        meter.notchRect = dial.Picture("brisko-dial-notch", 0, 0).Transform;

        var view = place.Object.AddComponent<BriskoDialView>();
        const float radius = 50;
        dial.Part("Explain", new Rect(-radius, -radius, 2 * radius, 2 * radius)).AsButton()
            .onTapped.Calls(view, v => v.Explain);
        // The face, its blazing copy and the sign belong to place and not to dial, whose object
        // carries the PulseAnimation.
        place.Picture("brisko-dial-face", 0, 0);
        // The glow sinks like sand in an hourglass.
        meter.drainMaskImg = place.Picture("brisko-dial-face-blazing", 0, 0);
        (meter.drainMaskImg.Mode, meter.drainMaskImg.FillOrigin, meter.drainMaskImg.FillAmount) =
            (ImageMode.Filled, Side.Bottom, 0);
        place.Picture("brisko-dial-sign", 0, 0);
        meter.effect = effect;
        // The label "poof" has to match the one in MakeSmoke.
        dial.Object.AddComponent<LevelOutroActionFrenzyMeter>().FlashAnimSequence =
            [new() { animController = AddPlayer(place, "Smoke", s_SmokeArea, MakeSmoke()), animLabels = ["poof"] }];
    }

    private static void Burn(FrameDraft frame, float size, float flicker)
    {
        frame.Show("brisko-glow", new Vector2(0, -10), size);
        foreach (var (i, flame) in s_Flames.Index())
        {
            // Height and width add up to 2, so a flame narrows as it stretches: at flicker 0.25
            // the first one has a height of 1.14 and a width of 0.86. The 0.37 puts neighbours out
            // of step. Flicker from 0 to 1 is one whole wave, so "frenzy_active" can repeat
            // without a jump.
            var reach = 1 + 0.14f * MathF.Sin(MathF.Tau * (flicker + i * 0.37f));
            frame.Show(
                "brisko-flame", flame.Foot, 1, flame.Size * size * new Vector2(2 - reach, reach), flame.Angle);
        }
    }

    /// <summary>
    /// The burning clips join up: the intro grows to size 1 at flicker 0, where the active clip
    /// begins, and the outro starts from the same values and shrinks to 0.
    /// </summary>
    private FrameClips MakeBlaze() => new FrameClips(art, Clock.FrameRate)
        .Add("frenzy_idle", 1, static frame => frame.Show("brisko-glow", alpha: 0))
        .Add("frenzy_burst", 10, static frame => frame.Show(
            "brisko-glow", default, 1 - frame.Share, new Vector2(0.6f + 0.4f * Ease.OutQuadratic.At(frame.Share))))
        .Add("frenzy_active_intro", 10, static frame => Burn(frame, Ease.OutBack.At(frame.Share), 0))
        .Add("frenzy_active", 20, static frame => Burn(frame, 1, frame.Share))
        .Add("frenzy_outro", 10, static frame => Burn(frame, 1 - frame.Share, frame.Share));

    /// <summary>Smoke at the end of the shift: puffs rise from the rim one after the other, swell and shrink.</summary>
    private FrameClips MakeSmoke()
    {
        const int puffs = 11;
        const float life = 0.6f;
        return new FrameClips(art, Clock.FrameRate)
            .Add("clear", 1, static frame => frame.Show("guest-puff", alpha: 0))
            .Add("poof", 40, static frame =>
            {
                for (var i = 0; i < puffs; i++)
                {
                    // Turns the share of the clip into the share of this puff's own life. Puff 0
                    // lives from 0 to 0.6 and puff 10 from about 0.36 to 0.96, so the last is gone
                    // before the clip ends.
                    var share = (frame.Share - (1 - life) * i / puffs) / life;
                    if (share is <= 0 or >= 1)
                        continue;
                    // Successive puffs are 4/11 of a turn apart, which scatters them. As 4 and 11
                    // have no common factor, no two puffs share an angle.
                    var (sine, cosine) = MathF.SinCos(MathF.Tau * i * 4 / puffs);
                    // Puff 0 starts at (0, -24) and rises towards (0, -94), while those at the
                    // sides also drift outwards.
                    var place = new Vector2((30 + 34 * share) * sine, -24 * cosine - 70 * share);
                    frame.Show("guest-puff", place, 1, new Vector2((0.8f + 0.1f * (i % 4)) * MathF.Sin(MathF.PI * share)));
                }
            });
    }

    private CanvasFlashAnimController AddPlayer(Pane owner, string name, Rect area, FrameClips clips)
    {
        var player = owner.Part(name, area).Object;
        // The areas of both players cover the button that explains the meter, so their meshes must
        // leave taps to it.
        player.AddComponent<CanvasMesh>().TakesRays = false;
        player.AddComponent<CanvasFlashAnimRenderer>().Data = clips.AddTo(bundle, $"hud_{name}", area);
        return player.AddComponent<CanvasFlashAnimController>();
    }
}
