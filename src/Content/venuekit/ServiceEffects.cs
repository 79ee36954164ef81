using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Praise for good service: words, chains, colours, and the flames of brisko mode. Pixels, y down.</summary>
internal sealed class ServiceEffects(ContentWriter content, Artwork art, Artwork kit)
{
    private const float FramesPerSecond = 30;

    /// <summary>Sorting order of praise, so that it never covers what somebody orders or says.</summary>
    internal const int BelowOrders = OrderBubbles.OverAll - 2;

    /// <summary>
    /// Sorting order of the length of a chain. It hangs below its table, where the orders of the next one begin.
    /// </summary>
    private const int OverOrders = OrderBubbles.OverAll + 1;

    /// <summary>Sorting layer of the room, with its people and orders.</summary>
    private const string Floor = "Default";

    private const float PraiseSize = 26;

    /// <summary>Sorting layer of the guests' meters. One of them is below the table, where the length of a chain is.</summary>
    private static readonly SortingLayer s_Meters = SortingLayer.Named("World UI");

    private static readonly string[] s_Colours = ["red", "blue", "green"];

    private readonly BundleDraft m_Bundle = content.Bundle(AssetInBundle.kInGameBundle);

    public void Add()
    {
        // Above and below the sign on a tablecloth, since both may be earned at once. No wider than the table. The lower one
        // does not rise, since it would cover the sign.
        AddWord("ColorMatchTextAnim", "match", "Shift:Match", "#FFFFFF", "#54184A", new Vector2(0, -14), -3, size: PraiseSize);
        AddWord("FastServiceTextAnim", "fastservice", "Shift:Quick", "#F2FFD8", "#3C8748", new Vector2(0, 46), 3,
            size: PraiseSize, rise: 0);
        AddWord("NewPlaceTextAnim", "new", "Shift:New", "#FFF3B0", "#A3591A", new Vector2(0, -30), 4, seconds: 2.4f);
        // In front of the clocks and signs over a station.
        AddWord("HandsFullTextAnim", "full", "Shift:HandsFull", "#FFEFE8", "#B02A34", new Vector2(0, -92), 0,
            size: 32, layer: "World UI Overlay");
        AddTaken("OneTakenTextAnim", "Shift:Taken:One");
        AddTaken("AllTakenTextAnim", "Shift:Taken:All");
        AddChains();
        AddMeterGlow();
        foreach (var colour in s_Colours)
            AddSigns(colour);
        AddTrail(AssetInBundle.kFlameTrailBriskoPath, 1, "brisko-flame-1", "brisko-flame-2", "brisko-flame-3");
        AddTrail(AssetInBundle.kFlameTrailPath, 0.45f, "guest-puff", "guest-sparkle", "guest-puff");
        // Below the chip of the meter, and clear of another banner above it.
        AddBanner(AssetInBundle.kBriskoModeActivatedPath, new Vector2(-116, -20), 0.56f);
        AddBanner(AssetInBundle.kBriskoModeActivatedCookingPath, Vector2.Zero, 1);
    }

    /// <summary>Adds a word that pops up, rises and disappears.</summary>
    public static void Write(
        SceneObject effect, BundleDraft bundle, string textId, string colour, string contour, Vector2 place,
        float angle, float seconds = 1.1f, float size = 46, string layer = Floor, float rise = 14)
    {
        var end = (int)(1000 * seconds);
        var body = SceneObject.Draft("Word", effect);
        body.Transform.LocalPosition = Offset(place);
        body.Transform.LocalAngles = new Vector3(0, 0, -angle);
        var text = body.AddComponent<WorldLabel>();
        (TextStyle.Number with { Size = size, Contour = Colour.Parse(contour), ContourWidth = 6 })
            .ApplyTo(text.Block, 1 / Artwork.PixelsPerUnit);
        (text.Size, text.SortingOrder) = (new Vector2(380, 64) / Artwork.PixelsPerUnit, BelowOrders + 1);
        (text.Colour, text.SortingLayer) = (Colour.Parse(colour), SortingLayer.Named(layer));
        body.AddComponent<StringSetter>().m_SetCommands = [new() { gameObject = body, stringLocId = textId }];
        effect.AddComponent<Animator>().Data = bundle.Add($"{effect.Name}_clips", new AnimatorData()
            .AddState("show", new ClipDraft(effect)
                .Scale(body, (0, 0.3f), (130, 1.2f), (220, 1), (end - 200, 1), (end - 140, 1.08f), (end, 0))
                .Move(body, (0, Vector2.Zero), (260, Offset(new(0, -0.4f * rise)).AsVector2()),
                    (end, Offset(new(0, -rise)).AsVector2()))
                .Finish()));
    }

    private static Vector3 Offset(Vector2 pixels) => new Vector3(pixels.X, -pixels.Y, 0) / Artwork.PixelsPerUnit;

    /// <summary>Rises from 0 to 1 at the start of the clip, and is 0 in the last frame.</summary>
    private static float Swell(FrameDraft frame, int frames) =>
        Ease.OutBack.At(Math.Min(frame.Share * 4, 1)) * Math.Min((1 - frame.Share - 1f / frames) * 5, 1);

    private static FlashAnimController AddPlayer(SceneObject owner, FlashAnimRTData data, int order = BelowOrders)
    {
        var renderer = owner.AddComponent<MeshRenderer>();
        renderer.SortingOrder = order;
        owner.AddComponent<FlashAnimRenderer>().Data = data;
        return owner.AddComponent<FlashAnimController>();
    }

    /// <summary>Adds a word that pops up among glints, which play as long as it is visible.</summary>
    private void AddWord(
        string name, string label, string textId, string colour, string contour, Vector2 place, float angle,
        float seconds = 1.1f, float size = 46, string layer = Floor, float rise = 14, bool hasBackground = false)
    {
        var frames = (int)(seconds * FramesPerSecond) + 1;
        var word = SceneObject.Draft(name);
        AddPlayer(word, new FrameClips(art, FramesPerSecond).Add(label, frames, Glint).AddTo(m_Bundle, $"{name}_frames"));
        Write(word, m_Bundle, textId, colour, contour, place, angle, seconds, size, layer, rise);
        if (hasBackground)
        {
            var text = word.FindBelow<WorldLabel>(withInactive: true)!;
            text.SceneObject.AddComponent<TextBackground>().m_Background = AddBackground(text.SceneObject);
        }
        m_Bundle.Add(name, word);

        void Glint(FrameDraft frame)
        {
            for (var i = 0; i < 4; i++)
            {
                var side = i % 2 == 0 ? -1 : 1;
                var share = Math.Clamp(frame.Share * 2.4f - 0.25f * i, 0, 1);
                var size = MathF.Sin(MathF.PI * share);
                frame.Show(
                    "loot-glint", place + new Vector2(side * (64 + 10 * i), 14 * i - 44 - 30 * share), 1,
                    new Vector2(size), 90 * share);
            }
        }
    }

    /// <summary>Adds words over a tray that a guest has emptied.</summary>
    private void AddTaken(string name, string textId) =>
        AddWord(
            name, "taken", textId, "#FFF3B0", "#4A2540", new Vector2(0, -90), 0, seconds: 2.4f, size: 30, hasBackground: true);

    /// <summary>Adds the number of a chain before words that say what was done that often in a row.</summary>
    private void AddChains()
    {
        const int pop = 6;
        const float smallest = 0.8f, seconds = 1.5f;
        var chain = SceneObject.Draft("ChainBonusAnim");
        var clips = new FrameClips(art, FramesPerSecond);
        for (var i = 2; i <= ChainBonusSystem.LongestShown; i++)
        {
            var number = $"chain-{i}";
            clips.Add($"{i}x_intro", pop, frame => Show(frame, float.Lerp(smallest, 1, frame.Share)))
                .Add($"{i}x_idle", (int)(seconds * FramesPerSecond) - 2 * pop, frame => Show(frame, 1))
                .Add($"{i}x_outro", pop, frame => Show(frame, float.Lerp(1, smallest, frame.Share)));

            void Show(FrameDraft frame, float size) => frame.Show(number, scale: new Vector2(0.54f * size));
        }
        AddPlayer(chain, clips.AddTo(m_Bundle, $"{chain.Name}_frames"), OverOrders);
        chain.GetComponent<MeshRenderer>()!.SortingLayer = s_Meters;
        chain.AddComponent<ChainPraise>().m_Words =
        [
            .. new[] { ChainBonusState.Seat, ChainBonusState.Request, ChainBonusState.Deliver }.Select(state =>
            {
                var words = SceneObject.Draft($"{chain.Name}_{state}", chain);
                // Grows and shrinks around the number, together with it.
                var all = SceneObject.Draft(ChainPraise.All, words);
                AddBackground(all);
                var text = AddChainText(ChainPraise.Text, all, 380);
                text.AddComponent<StringSetter>().m_SetCommands =
                    [new() { gameObject = text, stringLocId = $"Shift:Chain:{state}" }];
                // What it is good for: the flame meter.
                var flame = SceneObject.Draft(ChainPraise.Flame, all);
                flame.Transform.LocalScale = new Vector3(0.72f);
                var picture = flame.AddComponent<SpriteRenderer>();
                (picture.Sprite, picture.SortingLayer, picture.SortingOrder) =
                    (art.SpriteOf("brisko-flame-1"), s_Meters, OverOrders + 1);
                AddChainText(ChainPraise.Points, all, 120);
                const float end = 1000 * seconds, popTime = 1000 * pop / FramesPerSecond;
                words.AddComponent<Animator>().Data = m_Bundle.Add($"{words.Name}_clips", new AnimatorData()
                    .AddState("show", new ClipDraft(words)
                        .Scale(all, (0, smallest), (popTime, 1), (end - popTime, 1), (end - 1, smallest), (end, 0)).Finish()));
                return words;
            }),
        ];
        m_Bundle.Add(chain.Name, chain);
    }

    /// <summary>Adds a dark background for words over tables and food. It is behind what somebody orders.</summary>
    private SpriteRenderer AddBackground(SceneObject owner)
    {
        var background = SceneObject.Draft(ChainPraise.Background, owner).AddComponent<SpriteRenderer>();
        (background.Sprite, background.SortingLayer, background.SortingOrder) =
            (art.SpriteOf("text-background"), SortingLayer.Named(Floor), BelowOrders);
        return background;
    }

    private static SceneObject AddChainText(string name, SceneObject owner, float width)
    {
        var text = SceneObject.Draft(name, owner);
        var label = text.AddComponent<WorldLabel>();
        (TextStyle.Number with { Size = PraiseSize, Contour = Palette.Ink, ContourWidth = 12 })
            .ApplyTo(label.Block, 1 / Artwork.PixelsPerUnit);
        (label.Size, label.SortingOrder) = (new Vector2(width, 64) / Artwork.PixelsPerUnit, OverOrders + 1);
        (label.Colour, label.SortingLayer) = (Colour.Parse("#FFF3B0"), s_Meters);
        return text;
    }

    /// <summary>A plus and a heart, which bounce over the meter: the guests are happier.</summary>
    private void AddMeterGlow()
    {
        const int frames = 36;
        var glow = SceneObject.Draft("color_match_heart_meter_anim");
        var clips = new FrameClips(art, FramesPerSecond);
        foreach (var colour in s_Colours)
        {
            clips.Add($"effect_{colour}", frames, frame =>
            {
                var size = Swell(frame, frames);
                for (var i = 0; i < 6; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * (i / 6f + frame.Share / 4));
                    frame.Show("guest-sparkle", (20 + 30 * frame.Share) * new Vector2(cos, sin), 1, new Vector2(size));
                }
                // One above the other, since the word stands to the left or right of them.
                var height = -26 - 14 * Ease.OutQuadratic.At(frame.Share);
                frame.Show("guest-heart", new Vector2(0, height), 1, new Vector2(1.05f * size));
                frame.Show("match-plus", new Vector2(0, height - 34 * size), 1, new Vector2(size));
            });
        }
        AddPlayer(glow, clips.AddTo(m_Bundle, $"{glow.Name}_frames"));
        m_Bundle.Add(glow.Name, glow);
    }

    private void AddSigns(string colour)
    {
        var root = SceneObject.Draft($"color_match_character_anim_{colour}");
        var burst = root.AddComponent<ParticleEmitter>();
        (burst.Bursts, burst.Duration, burst.SortingLayer) =
            ([new Burst(0, 9)], 0.1f, SortingLayer.Named("World Particles"));
        burst.Sprites = [art.SpriteOf($"sign-{colour}"), art.SpriteOf("guest-sparkle")];
        (burst.Opening, burst.Life, burst.Speed, burst.Gravity) =
            (70, new Spread(0.5f, 0.8f), new Spread(1.4f, 2.6f), 3);
        (burst.Size, burst.Angle) = (new Spread(0.4f, 0.62f), new Spread(-20, 20));
        burst.SizeOverLife = new Curve(
            new CurveKey(0, 0.2f), new CurveKey(0.15f, 1.1f), new CurveKey(0.7f, 1), new CurveKey(1, 0));
        m_Bundle.Add(root.Name, root);
    }

    /// <summary>Adds a trail whose pieces flicker for a moment before their afterimages shrink.</summary>
    private void AddTrail(AssetPath path, float size, params string[] pieces)
    {
        const int frames = 6;
        var bundle = content.Bundle(path.bundle!);
        var root = SceneObject.Draft(path.name!);
        var clips = new FrameClips(art, FramesPerSecond);
        foreach (var (i, piece) in pieces.Index())
        {
            var way = new Vector2(6 * (i - 1), 4 * (i % 2));
            clips.Add($"fire_{i + 1}", frames, frame =>
            {
                var reach = 1 + 0.12f * MathF.Sin(MathF.Tau * frame.Share);
                frame.Show(piece, way, 1, size * new Vector2(2 - reach, reach), 8 * (i - 1));
            });
        }
        var picture = root.AddComponent<MeshRenderer>();
        root.AddComponent<FlashAnimRenderer>().Data = clips.AddTo(bundle, $"{root.Name}_frames");
        root.AddComponent<FlashAnimController>();
        root.AddComponent<LeavesAfterimage>().m_Picture = picture;
        bundle.Add(root.Name, root);
    }

    /// <summary>
    /// Adds a banner that flares up for a moment. In restaurants it is between the level number and the goal bar, since the
    /// cook's orders hang below that.
    /// </summary>
    private void AddBanner(AssetPath path, Vector2 place, float size)
    {
        var (name, bundle) = (path.name!, content.Bundle(path.bundle!));
        var banner = Pane.Template(name, kit, 580, 76);
        var all = banner.Part("All", new Rect(place.X, place.Y, 580, 76));
        all.Object.AddComponent<CanvasGroup>();
        all.With(art).Picture("brisko-banner", 290, 38, 0.95f);
        var style = new TextStyle(
            56, Fonts.Strong, Colour.Parse("#FFF3B0"), HorizontalAlignment.Centre, Colour.Parse("#8A4A12"), 6);
        all.Label("", style, new Rect(104, 2, 372, 72));
        foreach (var element in banner.Object.FindAllBelow<CanvasElement>(withInactive: true))
            element.TakesRays = false;
        banner.Object.AddComponent<Animator>().Data = bundle.Add($"{name}_clips", new AnimatorData()
            .AddState("show", new ClipDraft(banner.Object)
                .Scale(
                    all.Object, (0, 0.3f * size), (170, 1.2f * size), (290, 0.96f * size), (380, size), (1180, size),
                    (1260, 1.1f * size), (1400, 0))
                .Turn(all.Object, (0, -14), (200, 0), (380, -2), (1180, -1), (1400, 8))
                .Fade(all.Object, (0, 0), (90, 1), (1280, 1), (1400, 0))
                .Finish()));
        bundle.Add(name, banner.Object);
    }
}
