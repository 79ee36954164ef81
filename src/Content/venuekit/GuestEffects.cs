using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Effects of happy and angry guests. Measures are pixels, y down.</summary>
internal sealed class GuestEffects(Artwork art)
{
    private const float FramesPerSecond = 30;
    private const string Label = "play";

    /// <summary>Particles pop up, and shrink away at the end.</summary>
    private static readonly Curve s_Swell = new(
        new CurveKey(0, 0.2f), new CurveKey(0.14f, 1.15f), new CurveKey(0.3f, 1), new CurveKey(0.7f, 0.95f),
        new CurveKey(1, 0));

    private static readonly Curve s_Billow = new(
        new CurveKey(0, 0.85f), new CurveKey(0.25f, 1.12f), new CurveKey(0.5f, 1), new CurveKey(1, 0));

    /// <summary>Position and size of the puffs that hide a guest, from the feet up.</summary>
    private static readonly (float X, float Y, float Size)[] s_Puffs =
    [
        (-30, -22, 0.9f), (26, -26, 1), (0, -48, 1.25f), (-34, -66, 1), (34, -74, 1.05f), (0, -98, 1.3f),
        (-32, -118, 1), (30, -126, 0.95f), (-2, -150, 1.05f),
    ];

    /// <summary>Drawings from back to front: the end of their names, their offset and relative size.</summary>
    private static readonly (string Suffix, Vector2 Aside, float Share)[] s_CloudLayers =
        [("-shade", new(4, 7), 1.05f), ("", new(0, 0), 1), ("-light", new(-4, -6), 0.76f)];

    public void AddTo(BundleDraft clips, BundleDraft particles)
    {
        AddClip(clips, "hearts_gain_anim", 22, GainHearts);
        AddClip(clips, "hearts_lose_anim", 27, BreakHeart);
        AddClip(clips, "customer_leaves_happy", 28, static frame => Rejoice(frame, isDelighted: false));
        AddClip(clips, "customer_leaves_delighted", 40, static frame => Rejoice(frame, isDelighted: true));
        // Outlasts the guest, since the place is empty afterwards.
        AddClip(clips, "customer_leaves_angry", 96, Thunder, effect => ServiceEffects.Write(
            effect, clips, "Shift:Lost", "#FFE3DC", "#A82A3C", new Vector2(8, -104), -4, seconds: 3));
        AddCloud(particles, AssetInBundle.kParticleBurstEnterExitPath.name!, "guest-cloud", "guest-sparkle");
        AddCloud(particles, AssetInBundle.kParticleBurstLostPath.name!, "guest-smoke", "guest-wisp");
        AddCloud(particles, AssetInBundle.kParticleOrderLostPath.name!, "guest-smoke", "guest-wisp", isForDish: true);
        AddHeartBurst(particles, AssetInBundle.kIncreaseHappinessArea.name!);
    }

    /// <summary>Heart that drops off a meter when something lowers it, and may come back later.</summary>
    public void AddSkippedHeart(SceneObject meter, BundleDraft bundle)
    {
        var effect = SceneObject.Draft("SkippedHeart", meter);
        effect.AddComponent<MeshRenderer>().SortingOrder = 10;
        effect.AddComponent<FlashAnimRenderer>().Data = new FrameClips(art, FramesPerSecond)
            .Add("effect_skipheart", 24, SlipOff)
            .Add("effect_skipheart_outro", 18, ComeBack)
            .AddTo(bundle, $"{meter.Name}_skipped_heart");
        effect.AddComponent<FlashAnimController>().HideWhenStopped = true;
        effect.IsActive = false;
    }

    /// <summary>Crumbs that fall off the meter when a guest spoils the mood at the table.</summary>
    public ParticleEmitter AddCrumbs(SceneObject meter)
    {
        var crumbs = AddBurst(SceneObject.Draft("Crumbs", meter), art.SpriteOf("guest-heart-left"), 7);
        crumbs.Sprites = [art.SpriteOf("guest-heart-left"), art.SpriteOf("guest-heart-right")];
        (crumbs.Opening, crumbs.Life, crumbs.Speed, crumbs.Gravity) = (70, new Spread(0.5f, 0.8f), new Spread(0.8f, 1.6f), 5);
        (crumbs.Size, crumbs.Angle, crumbs.SizeOverLife) = (new Spread(0.25f, 0.45f), new Spread(-90, 90), s_Swell);
        crumbs.StartsByItself = false;
        return crumbs;
    }

    /// <summary>Draws a picture that grows, flies and shrinks within a part of the clip.</summary>
    private static void Fly(
        FrameDraft frame, string drawing, (float From, float To) time, Vector2 start, Vector2 way, float size,
        float angle = 0)
    {
        var share = (frame.Share - time.From) / (time.To - time.From);
        if (share is >= 0 and < 1)
            frame.Show(
                drawing, start + way * Ease.OutQuadratic.At(share), 1, new Vector2(size * s_Swell.At(share)), angle);
    }

    private static void GainHearts(FrameDraft frame)
    {
        Fly(frame, "guest-heart", (0.15f, 0.9f), new(-10, -12), new(-22, -34), 0.4f, -16);
        Fly(frame, "guest-heart", (0.28f, 1), new(8, -12), new(14, -30), 0.34f, 14);
        Fly(frame, "guest-heart", (0, 0.8f), new(0, -14), new(-3, -52), 0.56f);
    }

    private static void BreakHeart(FrameDraft frame)
    {
        var apart = Math.Max(0, frame.Share - 0.3f) / 0.7f;
        var size = new Vector2(1.1f * s_Swell.At(frame.Share));
        foreach (var (half, side) in new[] { ("guest-heart-left", -1), ("guest-heart-right", 1) })
            frame.Show(half, new Vector2(side * 16 * apart, 24 + 44 * apart * apart), 1, size, side * 48 * apart);
    }

    /// <summary>Draws the heart as it wobbles and falls.</summary>
    private static void SlipOff(FrameDraft frame)
    {
        var fall = Math.Max(0, frame.Share - 0.35f) / 0.65f;
        var stagger = 7 * MathF.Sin(frame.Share * 40) * (1 - fall);
        frame.Show(
            "guest-heart", new Vector2(stagger + 18 * fall, -4 + 78 * fall * fall), 1,
            new Vector2(0.72f * s_Swell.At(frame.Share)), 3 * stagger + 70 * fall);
    }

    private static void ComeBack(FrameDraft frame) =>
        Fly(frame, "guest-heart", (0, 1), new Vector2(0, 30), new Vector2(0, -34), 0.6f);

    /// <summary>Draws sparkles. Only delighted guests, which goals count, add hearts and the face of their full meter.</summary>
    private static void Rejoice(FrameDraft frame, bool isDelighted)
    {
        const int Count = 7;
        for (var i = 0; i < Count; i++)
        {
            var angle = 150f * i / (Count - 1) - 75;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            var (way, start) = (new Vector2(sin, -0.8f * cos), 0.06f * (i % 3));
            if (i % 2 == 0)
                Fly(frame, "guest-sparkle", (start, start + 0.85f), way * 24, way * 84, 1, angle / 3);
            else if (isDelighted && i != Count / 2)
                Fly(frame, "guest-heart", (start, start + 0.85f), way * 24, way * 84, 0.62f, angle / 3);
        }
        if (isDelighted)
            Fly(frame, "mood-delighted", (0, 1), new Vector2(0, -30), new Vector2(0, -64), 1.5f);
    }

    private static void Thunder(FrameDraft frame)
    {
        for (var start = 0.06f; start < 0.7f; start += 0.27f)
        {
            Fly(frame, "guest-bolt", (start, start + 0.14f), new(-20, -36), new(-8, 10), 1, 12);
            Fly(frame, "guest-bolt", (start + 0.08f, start + 0.22f), new(22, -36), new(8, 10), 0.9f, -16);
            Fly(frame, "guest-bolt", (start + 0.16f, start + 0.3f), new(-2, -36), new(0, 12), 1.05f);
        }
        Fly(frame, "guest-storm", (0, 1), new(2.5f * MathF.Sin(frame.Share * 120), -40), new(0, -10), 1);
    }

    /// <summary>Draws puffs that swell, rise and shrink from the outside, as one cloud with light and shade.</summary>
    private static void Puff(FrameDraft frame, string drawing)
    {
        foreach (var (suffix, aside, share) in s_CloudLayers)
        {
            foreach (var (i, (x, y, size)) in s_Puffs.Index())
            {
                var age = Math.Clamp(frame.Share * 1.3f - 0.05f * (i % 4), 0, 1);
                var swell = size * s_Billow.At(age);
                if (swell > 0.02f)
                    frame.Show(
                        drawing + suffix, new Vector2(x * (1 + 0.35f * age), y - 34 * age) + aside * swell, 1,
                        new Vector2(swell * share));
            }
        }
    }

    private static ParticleEmitter AddBurst(SceneObject owner, Sprite sprite, int count)
    {
        var burst = owner.AddComponent<ParticleEmitter>();
        (burst.Bursts, burst.Sprites, burst.Duration) = ([new Burst(0, count)], [sprite], 0.1f);
        burst.SortingLayer = SortingLayer.Named("World Particles");
        return burst;
    }

    private void AddClip(
        BundleDraft bundle, string name, int frames, Action<FrameDraft> draw, Action<SceneObject>? complete = null)
    {
        var effect = SceneObject.Draft(name);
        effect.AddComponent<MeshRenderer>().SortingLayer = SortingLayer.Named("World UI Overlay");
        effect.AddComponent<FlashAnimRenderer>().Data =
            new FrameClips(art, FramesPerSecond).Add(Label, frames, draw).AddTo(bundle, $"{name}_frames");
        effect.AddComponent<FlashAnimController>().LabelToAutoPlay = Label;
        complete?.Invoke(effect);
        bundle.Add(name, effect);
    }

    /// <summary>
    /// Adds a cloud that hides a disappearing guest, and so has its full size at once. It stays behind the table, whose pay
    /// can be collected.
    /// </summary>
    /// <param name="isForDish">Makes it small, and visible in front of counters.</param>
    private void AddCloud(BundleDraft bundle, string name, string drawing, string spark, bool isForDish = false)
    {
        // The game places the first emitter at the guest's feet, and removes the effect when it ends.
        var root = SceneObject.Draft(name);
        var sparks = AddBurst(root, art.SpriteOf(spark), 5);
        (sparks.Opening, sparks.Life, sparks.Speed, sparks.Gravity) = (24, 0.6f, new Spread(3, 4.6f), 5);
        (sparks.Size, sparks.SizeOverLife) = (new Spread(0.5f, 0.8f), s_Swell);
        var cloud = SceneObject.Draft("Cloud", root);
        var renderer = cloud.AddComponent<MeshRenderer>();
        if (isForDish)
            (renderer.SortingLayer, cloud.Transform.LocalScale) = (sparks.SortingLayer, new Vector3(0.6f, 0.6f, 1));
        cloud.AddComponent<FlashAnimRenderer>().Data =
            new FrameClips(art, FramesPerSecond).Add(Label, 14, frame => Puff(frame, drawing)).AddTo(bundle, $"{name}_frames");
        cloud.AddComponent<FlashAnimController>().LabelToAutoPlay = Label;
        bundle.Add(name, root);
    }

    private void AddHeartBurst(BundleDraft bundle, string name)
    {
        var root = SceneObject.Draft(name);
        var hearts = AddBurst(root, art.SpriteOf("guest-heart"), 9);
        (hearts.Opening, hearts.Life, hearts.Speed) = (60, new Spread(0.6f, 0.9f), new Spread(0.9f, 1.8f));
        (hearts.Size, hearts.Angle, hearts.SizeOverLife) = (new Spread(0.45f, 0.8f), new Spread(-20, 20), s_Swell);
        bundle.Add(name, root);
    }
}
