/*
 * Builds the objects that show boosts: thrown hearts, a burst and a puff as frame animations,
 * drawings that stay on tables, and the intro that presents the chosen boosts one after another.
 * Add is the only entry point and stores its results in the boosts bundle, apart from the
 * listeners and intro steps for the van, which go to the kitchen bundle. Each intro step and table
 * drawing must exist before MakeListeners runs, because the listener roots hold references to
 * them. Small helpers create the parts, and MakeFrames and MakeIntroStep also store their clips
 * under names derived from the object.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using IntroStep = Marrowick.Game.BoostIntroSequencer.BoostEffectLink;

namespace Marrowick.Content;

/// <summary>Effects of boosts: before a shift, on their way to guests, and at the tables.</summary>
internal sealed class BoostEffects(ContentBuild build)
{
    /// <summary>
    /// Turns frame counts into time: the burst with 24 frames lasts 0.8 seconds and the puff with
    /// 30 lasts one second.
    /// </summary>
    private const float FramesPerSecond = 30;

    /// <summary>Seconds between two boosts before a shift.</summary>
    private const float IntroStepSeconds = 0.6f;

    private const string ChosenSound = "event:/sfx/general_gameplay/boost_activated";

    /// <summary>Drawing and name of each boost.</summary>
    private static readonly (BoostEffect.Type Effect, string Drawing, string Name)[] s_Chosen =
    [
        (BoostEffect.Type.PimsyPathSpeedPercentModifier, "boost-shoes", "boost:1:name"),
        (BoostEffect.Type.FixedPartyProcessingInMilliseconds, "boost-espresso", "boost:2:name"),
        (BoostEffect.Type.AlwaysColorMatch, "boost-napkins", "boost:3:name"),
        (BoostEffect.Type.NoRuinTimers, "boost-mitt", "boost:7:name"),
    ];

    /// <summary>
    /// NoRuinTimers is in both lists with a different drawing and name, so a lookup by effect alone
    /// must know which list it means. The order of the rows becomes the order of the steps in the
    /// intro.
    /// </summary>
    private static readonly (BoostEffect.Type Effect, string Drawing, string Name)[] s_ChosenInVan =
    [
        (BoostEffect.Type.AutoMod, "boost-hands", "boost:10:name"),
        (BoostEffect.Type.AutoServe, "boost-wings", "boost:11:name"),
        (BoostEffect.Type.NoRuinTimers, "boost-cool", "boost:12:name"),
    ];

    /// <summary>
    /// Shared by the frame animations and the intros, so both are drawn in the same layer.
    /// </summary>
    private static readonly SortingLayer s_Layer = SortingLayer.Named("World UI Overlay");

    private readonly Artwork m_Art = build.Art("boosts");
    private readonly Artwork m_InGame = build.Art("venuekit");
    private readonly BundleDraft m_Bundle = build.Bundle("bundle_boosts");

    public void Add()
    {
        AddProjectile(AssetInBundle.kHappinessMicroboostProjectilePath, m_Art.SpriteOf("boost-sugar-heart"), 0.5f);
        AddProjectile(AssetInBundle.kHappinessAreaBoostProjectilePath, m_InGame.SpriteOf("guest-heart"), 0.9f);
        // MakeFrames stores only the frame data; the object itself must still be added here, under
        // the path's name.
        m_Bundle.Add(AssetInBundle.kHappinessMicroboostEffectPath.name!, MakeFrames(
            AssetInBundle.kHappinessMicroboostEffectPath.name!, m_Art, 24, Burst));
        AddVisitedMap();
        AddTrolley();
        // Built once and shared by both listener roots below. MakeIntroStep adds assets under
        // names taken from the drawing, so calling it again for the second root would add the same
        // names to the bundle twice.
        var intro = Array.ConvertAll(s_Chosen, chosen => MakeIntroStep(chosen, m_Art, m_Bundle));
        (BoostEffect.Type, SceneObject)[] atTables =
        [
            (BoostEffect.Type.AlwaysColorMatch, AddAtTable("boost_napkins_at_table", "boost-napkins")),
            (BoostEffect.Type.FixedPartyProcessingInMilliseconds, AddAtTable("boost_espresso_at_table", "boost-espresso")),
        ];
        var shoes = m_Bundle.Add("wear_quick_shoes", Clothes.Make(("quick", AvatarEquipType.kShoes), m_Art));
        // The two roots differ only in their name. Both refer to the same steps, table drawings
        // and shoes.
        foreach (var name in new[] { "boost_listeners_horizontal", "boost_listeners_vertical" })
        {
            var listeners = MakeListeners(name, intro, atTables);
            var clothes = listeners.AddComponent<BoostClothes>();
            (clothes.m_ActivatedEffect, clothes.m_Accessory) = (BoostEffect.Type.PimsyPathSpeedPercentModifier, shoes);
            m_Bundle.Add(name, listeners);
        }
        // The van gets the same kind of root, but with the drawings of the cooking atlas, its own
        // bundle and an empty table list, so it carries no BoostGroupPrefab and no BoostClothes.
        const string inVan = "cooking_boost_intro_sequencer";
        var (kitchen, art) = (build.Bundle(ShiftContent.KitchenBundle), build.Art("cooking"));
        kitchen.Add(inVan, MakeListeners(
            inVan, Array.ConvertAll(s_ChosenInVan, chosen => MakeIntroStep(chosen, art, kitchen)), atTables: []));
    }

    /// <summary>
    /// Takes distances in drawing pixels with y pointing down and returns units with y pointing up.
    /// Offset(0, 128) therefore lies below the parent, and Offset(0, -74) above it.
    /// </summary>
    private static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    /// <summary>
    /// The heart grows fast and vanishes late, because growth uses OutCubic and the loss InCubic.
    /// At a share of 0.5 the growth is 0.875, which gives a scale of about 1.01, while only 0.125
    /// is gone.
    /// </summary>
    private static void Burst(FrameDraft frame)
    {
        const int sprinkles = 6;
        var gone = Ease.InCubic.At(frame.Share);
        frame.Show("fx-heart-burst", default, 1 - gone, new Vector2(0.35f + 0.75f * Ease.OutCubic.At(frame.Share)));
        for (var i = 0; i < sprinkles; i++)
        {
            // Spreads the six sprinkles 60 degrees apart. The added 0.4 radians turns the whole
            // ring by about 23 degrees, so that none flies exactly sideways.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sprinkles + 0.4f);
            // The distance from the middle runs from 30 to 76 while the size falls from 0.16 to 0,
            // so the sprinkles disappear by shrinking.
            frame.Show(
                "boost-sugar-heart", (30 + 46 * frame.Share) * new Vector2(cos, sin), 1,
                new Vector2(0.16f * (1 - gone)), 40 * cos);
        }
    }

    /// <summary>Creates an animation that plays once.</summary>
    private SceneObject MakeFrames(string name, Artwork art, int frames, Action<FrameDraft> draw)
    {
        var effect = SceneObject.Draft(name);
        effect.AddComponent<MeshRenderer>().SortingLayer = s_Layer;
        effect.AddComponent<FlashAnimRenderer>().Data =
            new FrameClips(art, FramesPerSecond).Add("play", frames, draw).AddTo(m_Bundle, $"{name}_frames");
        // The label must match the clip name "play" given to FrameClips above, since the
        // controller finds the clip by it.
        var player = effect.AddComponent<FlashAnimController>();
        (player.LabelToAutoPlay, player.HideWhenStopped) = ("play", true);
        return effect;
    }

    /// <summary>Adds a thrown boost, which leaves a trail of glints.</summary>
    private void AddProjectile(AssetPath path, Sprite picture, float size)
    {
        var root = SceneObject.Draft(path.name!);
        var heart = SceneObject.Draft("Heart", root);
        // The size is set on the child, so the root keeps its own scale and can be moved or scaled
        // independently of the picture.
        heart.Transform.LocalScale = new Vector3(size, size, 1);
        (heart.AddComponent<SpriteRenderer>().Sprite, heart.GetComponent<SpriteRenderer>()!.SortingOrder) = (picture, 1);
        // Relies on the renderer added just above; without it GetComponent would have nothing to
        // return.
        heart.AddComponent<LeavesAfterimage>().m_Picture = heart.GetComponent<SpriteRenderer>()!;
        m_Bundle.Add(root.Name, root);
    }

    /// <summary>Adds the cart of a waitress.</summary>
    private void AddTrolley()
    {
        var trolley = SceneObject.Draft("trolley_1");
        trolley.AddComponent<SpriteRenderer>().Sprite = m_Art.SpriteOf("trolley");
        m_Bundle.Add(trolley.Name, trolley);
    }

    /// <summary>Effect of an espresso at a table.</summary>
    private void AddVisitedMap()
    {
        const int frames = 30;
        var puff = MakeFrames("boost_espresso_puff", m_Art, frames, static frame =>
        {
            // The first factor pops the cup up during the first third, the second shrinks it in
            // the last quarter. At a share of 0.5 both are 1 and the scale is 0.5; at 0.9 the
            // second is 0.4, so the scale is 0.2.
            var size = Ease.OutBack.At(Math.Min(3 * frame.Share, 1)) * Math.Min(4 * (1 - frame.Share), 1);
            frame.Show("boost-espresso", new Vector2(0, -120 - 60 * frame.Share), 1, new Vector2(0.5f * size));
        });
        m_Bundle.Add(puff.Name, puff);
        // Maps an effect to the prefab that shows it. The puff is the single link, so no other
        // boost has an entry here.
        m_Bundle.Add(AssetInBundle.kCustomerVisitedBoostPath.name!, new BoostEffectPrefabMap
        {
            m_Links = [new() { effectType = BoostEffect.Type.FixedPartyProcessingInMilliseconds, prefab = puff }],
        });
    }

    /// <summary>The boost pops up, shows its name, and leaves.</summary>
    /// <param name="art">Atlas with the drawing of the boost.</param>
    /// <param name="bundle">Bundle for the created assets.</param>
    private IntroStep MakeIntroStep(
        (BoostEffect.Type Effect, string Drawing, string Name) chosen, Artwork art, BundleDraft bundle)
    {
        var intro = SceneObject.Draft($"{chosen.Drawing}_intro");
        intro.AddComponent<SortingGroup>().SortingLayer = s_Layer;
        var body = SceneObject.Draft("Body", intro);
        // The plate behind the boost comes from the boosts atlas even when the boost itself is
        // drawn from another one. The orders 0, 1 and, for the name, 2 stack plate, drawing and
        // text within the sorting group.
        Show(m_Art, "boost-button-beckon", 2.4f, 0);
        Show(art, chosen.Drawing, 1.5f, 1);
        var words = SceneObject.Draft("Name", body);
        words.Transform.LocalPosition = Offset(0, 128);
        var text = words.AddComponent<WorldLabel>();
        (TextStyle.Number with { Size = 46, Contour = Palette.Ink, ContourWidth = 6 })
            .ApplyTo(text.Block, 1 / Artwork.PixelsPerUnit);
        (text.Size, text.SortingOrder, text.Colour) =
            (new Vector2(600, 64) / Artwork.PixelsPerUnit, 2, Colour.Parse("#FFF3B0"));
        words.AddComponent<StringSetter>().m_SetCommands = [new() { gameObject = words, stringLocId = chosen.Name }];
        // Scaling down and moving up share the keys 560 and 760, so the boost leaves in one
        // movement; change them together. The clip animates "Body" and not the root, which leaves
        // the root free to be placed by whoever spawns it.
        intro.AddComponent<Animator>().Data = bundle.Add($"{intro.Name}_clips", new AnimatorData()
            .AddState("show", new ClipDraft(intro)
                .Scale(body, (0, 0), (150, 1.15f), (240, 1), (560, 1), (760, 0, Ease.InCubic))
                .Turn(body, (0, -14), (240, 0))
                .Move(body, (0, Vector2.Zero), (560, Vector2.Zero), (760, new Vector2(0, 1.6f), Ease.InCubic))
                .Finish()));
        return new()
        {
            hasEffect = true, effectType = chosen.Effect, delaySeconds = IntroStepSeconds,
            spawnPrefab = bundle.Add(intro.Name, intro), boostActivatedSfx = ChosenSound,
        };

        void Show(Artwork from, string drawing, float scale, int order)
        {
            var part = SceneObject.Draft(drawing, body);
            part.Transform.LocalScale = new Vector3(scale, scale, 1);
            var picture = part.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.SortingOrder) = (from.SpriteOf(drawing), order);
        }
    }

    /// <summary>Adds what stays on the table for the whole shift.</summary>
    private SceneObject AddAtTable(string name, string drawing)
    {
        var shown = SceneObject.Draft(name);
        shown.AddComponent<SortingGroup>();
        // Raised onto the table top: the parent stands at the foot of the table.
        var fan = SceneObject.Draft("Fan", shown);
        fan.Transform.LocalPosition = Offset(0, -74);
        fan.Transform.LocalScale = new Vector3(0.3f, 0.3f, 1);
        fan.AddComponent<SpriteRenderer>().Sprite = m_Art.SpriteOf(drawing);
        // The drawing opens from a thin upright sliver, overshoots to 0.36 and settles at 0.3.
        // That last key equals the scale set on the fan above, so it rests at the same size with
        // or without the animation.
        shown.AddComponent<Animator>().Data = m_Bundle.Add($"{name}_clips", new AnimatorData()
            .AddState("unfold", new ClipDraft(shown)
                .Squash(fan, (0, new(0.02f, 0.2f)), (260, new(0.36f, 0.33f)), (380, new(0.3f))).Finish()));
        return m_Bundle.Add(name, shown);
    }

    /// <param name="atTables">Boosts that are visible on each table; empty for venues without tables.</param>
    private static SceneObject MakeListeners(
        string name, IntroStep[] steps, (BoostEffect.Type Effect, SceneObject Shown)[] atTables)
    {
        var root = SceneObject.Draft(name);
        // The longest delay is the same constant as the delay of each step, so raising one raises
        // the other.
        var intro = root.AddComponent<BoostIntroSequencer>();
        (intro.m_Sequence, intro.m_MaxDelay) = (steps, IntroStepSeconds);
        intro.m_SpawnParent = SceneObject.Draft("Shown", root);
        intro.m_SpawnParent.Transform.LocalPosition = Offset(0, -40);
        foreach (var (effect, shown) in atTables)
        {
            // Adds one component per table boost to the same root, each pairing an effect with its
            // prefab.
            var group = root.AddComponent<BoostGroupPrefab>();
            (group.m_ActivatedEffect, group.m_PrefabToSpawn) = (effect, shown);
        }
        return root;
    }
}
