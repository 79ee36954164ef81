/*
 * Builds the scene objects for abilities and boosts, and stores them in the bundles and under the
 * names given in Add. Show creates the sprites as children of a template's root, and Offset
 * converts their pixel positions to engine units. Areas and the choice move by looping animator
 * clips, the teleport by a skeleton, and the balloon ride by prepared frames. The ride takes its
 * length and height from ApplyBoostToCustomerSystem, so it follows changes made there.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Templates of ability effects. Measures are pixels, y down.</summary>
internal sealed class AbilityTemplates(ContentBuild build)
{
    /// <summary>
    /// Used both to count the frames of the ride and to play them, so a change alters its
    /// smoothness and hardly its length.
    /// </summary>
    private const float FramesPerSecond = 30;

    private static readonly SortingLayer s_Overlay = SortingLayer.Named("World UI Overlay");

    private readonly Artwork m_Art = build.Art("abilities");
    private readonly BundleDraft m_InGame = build.Bundle(AssetInBundle.kInGameBundle);

    public void Add()
    {
        AddArea(AssetInBundle.kCharacterQuillanAntiHappyPath, "area-sour", 0.15f);
        AddArea(AssetInBundle.kLoopRing, "area-slow", 0.2f);
        AddTeleport(AssetInBundle.kParticleBurstTeleportPath);
        AddCoinMeter(m_InGame, "customer_coin_meter");
        // The kitchen's bundle gets a meter of its own, built the same way under another name.
        AddCoinMeter(build.Bundle(ShiftContent.KitchenBundle), "cooking_customer_coin_meter");
        AddChoice("customer_selection_collider");
        AddBalloons(build.Bundle("bundle_boosts"));
    }

    /// <summary>
    /// Flips y, since positions here count downwards and the engine's upwards: a y of -42 ends up
    /// 42 pixels above the origin.
    /// </summary>
    private static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    /// <summary>
    /// Adds a child named after its sprite. It leaves the sorting layer alone: AddArea sets it on
    /// the returned picture, AddCoinMeter and AddChoice on a group at the root. The order only
    /// ranks pictures within that.
    /// </summary>
    private static SpriteRenderer Show(SceneObject parent, Sprite sprite, Vector3 place, int order, float scale = 1)
    {
        var made = SceneObject.Draft(sprite.Name, parent);
        (made.Transform.LocalPosition, made.Transform.LocalScale) = (place, new Vector3(scale, scale, 1));
        var picture = made.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (sprite, order);
        return picture;
    }

    /// <summary>Adds the area around the table of a guest. The game scales it to the guest's reach.</summary>
    /// <param name="share">Width of the ring as a share of the area.</param>
    private void AddArea(AssetPath path, string drawing, float share)
    {
        var bundle = build.Bundle(path.bundle!);
        var area = SceneObject.Draft(path.name!);
        // Round the feet of table and chairs, and above the lower edge of the screen at the tables in front.
        var ring = Show(area, m_Art.SpriteOf(drawing), Offset(0, -42 * share), 0, share);
        ring.SortingLayer = SortingLayer.Named("World BG Overlay");
        // The keys replace the ring's scale instead of multiplying it, so they must contain the
        // share: 0.15 swells to about 0.16 and returns. Equal first and last keys hide the seam of
        // the loop. Only the ring is animated, which leaves the root's scale to the game.
        area.AddComponent<Animator>().Data = bundle.Add($"{area.Name}_clips", new AnimatorData().AddState(
            "breathe",
            new ClipDraft(area).Scale(ring.SceneObject, (0, share), (700, 1.07f * share), (1400, share)).Finish(1400),
            loops: true));
        bundle.Add(area.Name, area);
    }

    /// <summary>Dust where a guest vanishes and where they appear.</summary>
    private void AddTeleport(AssetPath path)
    {
        var dust = new SkeletonDraft().Bone("dust", "").Slot("dust", "dust", m_Art.SpriteOf("dust"));
        // Scale reaches zero at 520, where turn and move end too, so nothing remains visible after
        // the clip. The move is in engine units with y up, as it does not pass through Offset.
        dust.Clip("burst")
            .Scale("dust", (0, 0.5f), (80, 1.25f), (200, 1.05f), (520, 0))
            .Turn("dust", (0, -8), (520, 14))
            .Move("dust", (0, default), (520, new Vector2(0, 0.35f)));
        var bundle = build.Bundle(path.bundle!);
        var burst = SceneObject.Draft(path.name!);
        var figure = burst.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.SortingLayer) =
            (bundle.Add($"{burst.Name}_skeleton", dust.Finish()), "burst", s_Overlay);
        bundle.Add(burst.Name, burst);
    }

    private void AddCoinMeter(BundleDraft bundle, string name)
    {
        var meter = SceneObject.Draft(name);
        meter.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World UI");
        Show(meter, m_Art.SpriteOf("coin-meter"), default, 0);
        var fill = Show(meter, m_Art.SpriteOf("coin-meter-fill"), default, 1);
        Show(meter, m_Art.SpriteOf("appetite"), Offset(-58, 0), 2);
        // Both views refer to the renderer of the fill, which lies between the meter behind it and
        // the appetite picture in front.
        meter.AddComponent<CoinMeterFillComponentView>().m_Component.renderer = fill;
        meter.AddComponent<FillSpriteComponentView>().m_Component.sprite = fill;
        bundle.Add(name, meter);
    }

    /// <summary>Adds a tap area slightly larger than a party, in front of everything else there.</summary>
    private void AddChoice(string name)
    {
        var choice = SceneObject.Draft(name);
        choice.AddComponent<SortingGroup>().SortingLayer = s_Overlay;
        // The centre lies 110 pixels above the origin and the height is 280, so the area reaches
        // from 30 pixels below to 250 above, where the balloons have their origin.
        var area = choice.AddComponent<BoxCollider>();
        (area.Offset, area.Size) = (Offset(0, -110).AsVector2(), new Vector2(230, 280) / Artwork.PixelsPerUnit);
        choice.AddComponent<TappableComponentView>().m_Component.collider = area;
        var balloons = Show(choice, m_Art.SpriteOf("balloons"), Offset(0, -250), 0, 0.5f);
        // The first scale key equals the scale given to Show, and each track ends as it began, so
        // the balloons jump neither at the start nor between loops.
        choice.AddComponent<Animator>().Data = m_InGame.Add($"{name}_clips", new AnimatorData().AddState(
            "beckon",
            new ClipDraft(choice)
                .Scale(balloons.SceneObject, (0, 0.5f), (300, 0.58f), (600, 0.5f))
                .Turn(balloons.SceneObject, (0, -5), (300, 5), (600, -5)).Finish(600),
            loops: true));
        m_InGame.Add(name, choice);
    }

    /// <summary>Balloons that fly to a guest and leave with them.</summary>
    private void AddBalloons(BundleDraft bundle)
    {
        // The cast drops a fraction of a frame: 37.5 would become 37. Frames and height must be
        // constants, since the static lambda below can capture no variables.
        const int frames = (int)(ApplyBoostToCustomerSystem.SecondsOfFlight * FramesPerSecond);
        const float height = ApplyBoostToCustomerSystem.FlightHeight * Artwork.PixelsPerUnit;
        var thrown = SceneObject.Draft("qmx_v2_jetpack_projectile");
        Show(thrown, m_Art.SpriteOf("balloons"), Offset(0, 40), 0, 0.6f);
        bundle.Add(thrown.Name, thrown);

        var ride = SceneObject.Draft("qmx_v2_jetpack_effect");
        ride.AddComponent<MeshRenderer>().SortingLayer = s_Overlay;
        ride.AddComponent<FlashAnimRenderer>().Data = new FrameClips(m_Art, FramesPerSecond)
            .Add("play", frames, static frame =>
            {
                // The dust is gone after a third of the clip. At a share of 1/6 it is half
                // transparent and at scale 1; later it is still added, but with zero alpha.
                var dust = Math.Min(frame.Share * 3, 1);
                frame.Show("dust", new Vector2(0, -20), 1 - dust, new Vector2(0.7f + 0.6f * dust));
                // Slow at first: halfway through the clip the balloons have risen a quarter of the
                // height.
                var rise = Ease.InQuadratic.At(frame.Share);
                // Nine radians make nearly one and a half swings. The same value shifts the
                // balloons by up to 18 pixels and tilts them by up to 5 degrees, so both stay in
                // step.
                var sway = MathF.Sin(frame.Share * 9);
                // Starts at 0.6, the scale of the thrown balloons, so that they keep their size
                // when the ride takes over, and is full after about 13% of the clip.
                frame.Show(
                    "balloons", new Vector2(18 * sway, -90 - height * rise), 1,
                    new Vector2(Math.Min(0.6f + 3 * frame.Share, 1)), 5 * sway);
            })
            .AddTo(bundle, $"{ride.Name}_frames");
        // Must match the label given to the clip above.
        ride.AddComponent<FlashAnimController>().LabelToAutoPlay = "play";
        bundle.Add(ride.Name, ride);
    }
}
