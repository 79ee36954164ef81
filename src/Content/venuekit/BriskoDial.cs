using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Meter of brisko mode, with the chain counter at its centre.</summary>
/// <param name="bundle">Bundle of the venue, for the clips.</param>
internal sealed class BriskoDial(Artwork art, BundleDraft bundle)
{
    private const int LongestChain = BriskoDialView.LongestChain;

    private static readonly Rect s_BlazeArea = new(-130, -150, 260, 260);
    private static readonly Rect s_SmokeArea = new(-130, -190, 260, 290);
    private static readonly Rect s_CounterArea = new(-60, -60, 120, 120);

    /// <summary>Flames around the upper half of the dial, from back to front.</summary>
    private static readonly (Vector2 Foot, float Angle, float Size)[] s_Flames =
    [
        (new(-44, 5), -53, 0.66f), (new(-40, -18), -36, 0.9f), (new(37, -23), 32, 0.66f), (new(44, 3), 52, 0.6f),
        (new(-25, -36), -19, 1.05f), (new(22, -38), 16, 0.98f), (new(0, -44), 0, 1.22f),
    ];

    /// <param name="hud">Pane of size 0 in the HUD.</param>
    public void AddTo(Pane hud)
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
        view.m_Dial = dial.Object;
        view.m_Face = place.Picture("brisko-dial-face", 0, 0).SceneObject;
        // The glow sinks like sand in an hourglass.
        meter.drainMaskImg = place.Picture("brisko-dial-face-blazing", 0, 0);
        (meter.drainMaskImg.Mode, meter.drainMaskImg.FillOrigin, meter.drainMaskImg.FillAmount) =
            (ImageMode.Filled, Side.Bottom, 0);
        view.m_Sign = place.Picture("brisko-dial-sign", 0, 0).SceneObject;
        view.m_Counter = AddPlayer(place, "Chain", s_CounterArea, MakeCounter());
        view.m_Counter.SceneObject.IsActive = false;
        view.m_Captions =
        [
            .. new[] { ChainBonusState.Seat, ChainBonusState.Request, ChainBonusState.Deliver }.Select(chain =>
            {
                var caption = hud.Pill($"{chain}", 53, -98, size: 21, icon: "icon-more-flames");
                Pane.Localize(caption, $"Shift:Chain:{chain}");
                caption.SceneObject.Parent!.IsActive = false;
                return caption.SceneObject.Parent!;
            }),
        ];
        dial.Object.AddComponent<LevelOutroActionFrenzyMeter>().FlashAnimSequence =
            [new() { animController = AddPlayer(place, "Smoke", s_SmokeArea, MakeSmoke()), animLabels = ["poof"] }];
        place.Object.AddComponent<ChainBonusHUDComponentView>().m_Component.chainNumberAnim = view.m_Counter;
    }

    /// <summary>Adds the labels of a chain, which pop up, stay, and disappear.</summary>
    public static void AddChain(
        FrameClips clips, string drawing, (int Intro, int Idle, int Outro) frames, Action<FrameDraft>? behind = null)
    {
        for (var i = 2; i <= LongestChain; i++)
        {
            var number = $"{drawing}-{i}";
            clips.Add($"{i}x_intro", frames.Intro, frame => Show(frame, 0.4f + 0.6f * Ease.OutBack.At(frame.Share)))
                .Add($"{i}x_idle", frames.Idle, frame => Show(frame, 1))
                .Add($"{i}x_outro", frames.Outro, frame =>
                    Show(frame, 1 - Ease.InBack.At(frame.Share + 1f / frames.Outro)));

            void Show(FrameDraft frame, float size)
            {
                behind?.Invoke(frame);
                frame.Show(number, scale: new Vector2(Math.Max(size, 0)));
            }
        }
    }

    private static void Burn(FrameDraft frame, float size, float flicker)
    {
        frame.Show("brisko-glow", new Vector2(0, -10), size);
        foreach (var (i, flame) in s_Flames.Index())
        {
            var reach = 1 + 0.14f * MathF.Sin(MathF.Tau * (flicker + i * 0.37f));
            frame.Show(
                "brisko-flame", flame.Foot, 1, flame.Size * size * new Vector2(2 - reach, reach), flame.Angle);
        }
    }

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
                    var share = (frame.Share - (1 - life) * i / puffs) / life;
                    if (share is <= 0 or >= 1)
                        continue;
                    var (sine, cosine) = MathF.SinCos(MathF.Tau * i * 4 / puffs);
                    var place = new Vector2((30 + 34 * share) * sine, -24 * cosine - 70 * share);
                    frame.Show("guest-puff", place, 1, new Vector2((0.8f + 0.1f * (i % 4)) * MathF.Sin(MathF.PI * share)));
                }
            });
    }

    private FrameClips MakeCounter()
    {
        var clips = new FrameClips(art, Clock.FrameRate);
        AddChain(clips, "dial", (6, 1, 6));
        for (var i = 2; i <= LongestChain; i++)
        {
            var number = $"dial-{i}";
            clips.Add(BriskoDialView.BrokenLabel(i), 24, frame => frame.Show(
                number, new Vector2(0, 90 * Ease.InBack.At(frame.Share)), 1 - frame.Share, angle: 70 * frame.Share));
        }
        return clips;
    }

    private CanvasFlashAnimController AddPlayer(Pane owner, string name, Rect area, FrameClips clips)
    {
        var player = owner.Part(name, area).Object;
        player.AddComponent<CanvasMesh>().TakesRays = false;
        player.AddComponent<CanvasFlashAnimRenderer>().Data = clips.AddTo(bundle, $"hud_{name}", area);
        return player.AddComponent<CanvasFlashAnimController>();
    }
}
