using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Scene of a mini-game with camera, clock, score, countdown and exit; the game adds the rest. Positions are pixels of
/// a 1600 by 1000 picture, y down; in the world that is 18 by 11.25 units around the centre.
/// </summary>
internal sealed class MiniGameStage
{
    public const string Bundle = "bundle_minigames_scenes";

    /// <summary>Aspect ratio of a narrow window (4:3), in which some things stand elsewhere.</summary>
    public const float Narrow = 1.33f;

    /// <summary>Stage pixels per world unit.</summary>
    public const float PixelsPerUnit = Width / 18;

    private const float Width = 1600, Height = 1000;

    /// <summary>Converts drawing units to stage units.</summary>
    private const float Scale = Artwork.PixelsPerUnit / PixelsPerUnit;

    private readonly ContentBuild m_Build;
    private readonly Artwork m_Art;
    private readonly int m_Game;
    private readonly Pane m_Screen;
    private readonly HashSet<SkeletonData> m_Stored = [];
    private readonly List<TransformSetting> m_PlacesInNarrow = [];
    private BlinkText? m_Prompt;

    /// <param name="game">Id of the game in the tables.</param>
    /// <param name="backdrop">Drawing that fills the stage.</param>
    public MiniGameStage(ContentBuild build, int game, Artwork art, string backdrop)
    {
        (m_Build, m_Game, m_Art) = (build, game, art);
        Root = SceneObject.Draft("Stage");
        AddCamera();
        PutAcross(backdrop, order: -100).SortingLayer = SortingLayer.Named("World BG");
        foreach (var part in (ReadOnlySpan<Type>)[
            typeof(GameDataUpdateInjector), typeof(CurrentStatusDataInjector), typeof(MiniGameParamsInjector),
            typeof(MiniGameplayEventsInjector), typeof(InputInjector)])
            Root.AddComponent(part);
        m_Screen = Pane.Screen("Screen", build.Kit);
        Touch = m_Screen.Layer("Touch");
        Behind = m_Screen.Layer("People").Middle("Middle", Width, Height);
        Behind.Object.AddComponent<CanvasGroup>().TakesRays = false;
    }

    /// <summary>Parent of everything in the world.</summary>
    public SceneObject Root { get; }

    /// <summary>
    /// Full-screen pane below <see cref="Behind"/> that receives clicks: for buttons, and for parts that block clicks
    /// on the world.
    /// </summary>
    public Pane Touch { get; }

    /// <summary>Pane above the world and below the numbers. It uses stage positions and ignores clicks.</summary>
    public Pane Behind { get; }

    public static Vector3 PlaceAt(float x, float y) =>
        new((x - Width / 2) / PixelsPerUnit, (Height / 2 - y) / PixelsPerUnit, 0);

    /// <summary>Puts a drawing on the stage, or on an object that is there.</summary>
    public SpriteRenderer Put(string drawing, float x, float y, int order = 0, float scale = 1, SceneObject? parent = null)
    {
        var made = Mark(drawing, x, y, parent);
        made.LocalScale = new Vector3(Scale * scale, Scale * scale, 1);
        return Show(made.SceneObject, drawing, order);
    }

    /// <summary>
    /// Puts a full-stage drawing with its origin in the upper left corner. Its edges are extended in windows with
    /// another aspect ratio.
    /// </summary>
    public MeshRenderer PutAcross(string drawing, int order)
    {
        const float beyond = 8, pixel = 1;
        var sprite = m_Art.SpriteOf(drawing);
        var (texture, area) = (sprite.Texture, sprite.Area);
        var (low, stage) = (-sprite.Pivot / sprite.PixelsPerUnit, new Vector2(Width, Height) / Artwork.PixelsPerUnit);
        var high = low + sprite.Size;
        var across = Spread(low.X, high.X, 0, stage.X, area.X, area.Width, texture.Width);
        var up = Spread(low.Y, high.Y, -stage.Y, 0, area.Y, area.Height, texture.Height);
        var (vertices, corners) = (new List<Vertex>(), new List<int>());
        for (var i = 0; i < across.Length * up.Length; i++)
        {
            var ((x, u), (y, v)) = (across[i % across.Length], up[i / across.Length]);
            vertices.Add(new Vertex(new Vector3(x, y, 0), new Vector2(u, v), Colour.White));
            if (i % across.Length > 0 && i >= across.Length)
                corners.AddRange([i - across.Length - 1, i - 1, i, i - across.Length - 1, i, i - across.Length]);
        }
        var place = Mark(drawing, 0, 0);
        place.LocalScale = new Vector3(Scale, Scale, 1);
        var look = place.SceneObject.AddComponent<MeshRenderer>();
        look.Mesh = m_Build.Bundle(Bundle).Add($"{drawing}_mesh", new Mesh([.. vertices], [.. corners]));
        look.Material = m_Build.Bundle(Bundle).Add($"{drawing}_material", new Material { Texture = texture });
        look.SortingOrder = order;
        return look;

        // Vertex positions with their texture coordinates. The outermost pixel is stretched beyond the edges.
        static (float, float)[] Spread(float low, float high, float first, float last, float start, float size, float all)
        {
            const float near = 0.05f;
            var (from, to) = ((start + pixel) / all, (start + size - pixel) / all);
            return
            [
                (low - (low < first + near ? beyond : 0), from), (low, from), (high, to),
                (high + (high > last - near ? beyond : 0), to),
            ];
        }
    }

    /// <summary>Puts a drawing on an existing object.</summary>
    public SpriteRenderer Show(SceneObject target, string drawing, int order)
    {
        var look = target.AddComponent<SpriteRenderer>();
        (look.Sprite, look.SortingOrder) = (m_Art.SpriteOf(drawing), order);
        return look;
    }

    /// <summary>Creates an empty object as a position.</summary>
    public Transform Mark(string name, float x, float y, SceneObject? parent = null)
    {
        var made = SceneObject.Draft(name, parent == null ? Root : parent);
        made.Transform.LocalPosition = parent == null
            ? PlaceAt(x, y)
            : new Vector3(x, -y, 0) / PixelsPerUnit;
        return made.Transform;
    }

    /// <summary>Creates a template for the game to copy, centred on its origin.</summary>
    /// <param name="furnish">Adds the parts of the template.</param>
    public SceneObject Template(string name, Action<SceneObject> furnish)
    {
        var made = SceneObject.Draft(name);
        furnish(made);
        return m_Build.Bundle(Bundle).Add($"{name}_{m_Game}", made);
    }

    /// <summary>Puts an animated figure on the stage.</summary>
    /// <param name="data">Several figures may share it.</param>
    public SkeletonAnimation Figure(
        SceneObject parent, string name, SkeletonData data, string movement, int order = 0, float scale = 1)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalScale = new Vector3(Scale * scale, Scale * scale, 1);
        var figure = made.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop, figure.SortingOrder) =
            (Store($"{name}_{m_Game}", data), movement, true, order);
        return figure;
    }

    /// <summary>Makes the stage react to taps anywhere.</summary>
    public void HearTaps()
    {
        Touch.Object.AddComponent<TouchArea>();
        Touch.Object.AddComponent<TapDetector>();
    }

    /// <summary>Adds the heroine, who runs in and stops at this position.</summary>
    /// <param name="bubble">Centre of her speech bubble, relative to her position; null for above her head.</param>
    public T AddNell<T>(float x, float y, float scale, Vector2? bubble = null) where T : ACharacterWalkInSpeechBubble, new()
    {
        const float beyond = -200;
        var way = bubble ?? new Vector2(60, -290 * scale);
        var nell = Behind.Object.AddComponent<T>();
        var walk = nell.m_PimsyWalkInSequence;
        (walk.m_StartPos, walk.m_EndPos) =
            (Behind.Point("Start", beyond, y).Transform, Behind.Point("End", x, y).Transform);
        walk.m_Pimsy = AddPerson("Nell", m_Build.Get<NellContent>().Skeleton, NellContent.Idle, beyond, y, scale);
        walk.m_Pimsy.SceneObject.AddComponent<ManualAvatarEquipsComponent>();
        (walk.m_SpeechBubble, walk.m_LocalizedText) = AddBubble(new Vector2(x, y) + way, way.X);
        return nell;
    }

    /// <summary>Adds a standing person; x and y are the position of the feet.</summary>
    public SkeletonGraphic AddPerson(string name, SkeletonData data, string movement, float x, float y, float scale)
    {
        var figure = Behind.Point(name, x, y, scale).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (data, movement, true, false);
        return figure;
    }

    /// <summary>Adds a hidden speech bubble.</summary>
    /// <param name="place">Centre of the bubble.</param>
    /// <param name="shift">Distance of the bubble to the right of the speaker, to whom its tip points.</param>
    private (AnimatedModal Bubble, Label Text) AddBubble(Vector2 place, float shift)
    {
        const float width = 320, height = 84;
        var all = Behind.Point("Bubble", place.X, place.Y);
        var panel = all.Part(ModalMotions.Panel, new Rect(-width / 2, -height / 2, width, height));
        panel.Fill("bubble");
        if (shift > width / 2)
            panel.Picture("bubble-tip", 0, height / 2, angle: 90);
        else
            panel.Picture("bubble-tip", width / 2 - shift, height);
        var text = panel.Label("…", TextStyle.Body, new Rect(14, 6, width - 28, 66));
        var bubble = all.Object.AddComponent<AnimatedModal>();
        all.Object.AddComponent<CanvasGroup>().Alpha = 0;
        bubble.m_Animator = all.Object.AddComponent<Animator>();
        bubble.m_Animator.Data = ModalMotions.Data;
        (bubble.m_AutoShow, bubble.m_ShowAnimName, bubble.m_HideAnimName) =
            (false, ModalMotions.Showing, ModalMotions.Hiding);
        all.Object.IsActive = false;
        return (bubble, text);
    }

    /// <summary>
    /// Adds a text at the lower edge. It can be read during the countdown, and then blinks until the player does something.
    /// </summary>
    public void AddPrompt(string locId)
    {
        const float x = Width / 2, y = 948;
        var prompt = Behind.Point("Prompt", x, y);
        var text = WriteOnPlate(prompt, m_Build, locId, height: 66, size: 38);
        prompt.FadeWhenCovered();
        m_Prompt = prompt.Object.AddComponent<BlinkText>();
        (m_Prompt.m_BlinkingText, m_Prompt.m_Plate) = (text, text.SceneObject.Parent!);
        StayLow(prompt, x, y);
    }

    /// <summary>Adds a text on a dark plate that is as wide as the text, around the middle of the pane.</summary>
    internal static Label WriteOnPlate(Pane pane, ContentBuild build, string locId, float height, int size)
    {
        var plate = pane.Part("Plate", new Rect(-height / 2, -height / 2, height, height));
        (plate.Transform.Pivot, plate.Transform.AnchoredPosition) = (new Vector2(0.5f), Vector2.Zero);
        var paint = plate.With(build.Art("minigames")).Fill("minigame-prompt");
        paint.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        plate.Line(air: height / 2);
        plate.Object.AddComponent<ContentFitter>().FitsWidth = true;
        var text = plate.Write("Click!", TextStyle.Count with { Size = size });
        Pane.Localize(text, locId);
        return text;
    }

    /// <summary>Adds a hand that shows what to do, until the first win.</summary>
    /// <param name="way">Direction and length of a swipe; zero for a tap.</param>
    /// <param name="on">Pane that holds the hand; null for the stage.</param>
    public Pane AddHint(float x, float y, Vector2 way = default, Pane? on = null)
    {
        var hint = (on ?? Behind).Point("Hint", x, y);
        hint.Object.AddComponent<MGEnableObjectBasedOnWins>();
        var hand = hint.Point("Hand", 0, 0);
        hand.With(m_Build.Art("minigames")).Picture("minigame-hand", 0, 0);
        hand.Object.AddComponent<CanvasGroup>().TakesRays = false;
        var (clip, goal) = (new ClipDraft(hint.Object), new Vector2(way.X, -way.Y) * Pane.Unit);
        if (way == default)
            clip.Scale(hand.Object, (0, 1), (200, 0.82f), (420, 1), (900, 1));
        else
            clip.Move(hand.Object, (0, Vector2.Zero), (150, Vector2.Zero), (600, goal), (1000, goal))
                .Fade(hand.Object, (0, 1), (600, 1), (800, 0), (1000, 0));
        hint.Object.AddComponent<Animator>().Data = m_Build.Bundle(Bundle).Add(
            $"hint_clips_{m_Game}", new AnimatorData().AddState("Show", clip.Finish(), loops: true));
        return hint;
    }

    /// <summary>Adds the numbers and the score keeper, and stores the scene.</summary>
    /// <param name="isRace">Whether the game is a race: it has no lives, and shows its scores itself.</param>
    public THud Finish<THud, TKeeper>(bool isRace = false)
        where THud : MG1GamePlayUI, new() where TKeeper : MG1DataCalculator, new()
    {
        var hud = m_Screen.Object.AddComponent<THud>();
        hud.m_Keeper = Root.AddComponent<TKeeper>();
        new MiniGameHud(m_Screen, m_Build, m_Game).Add(hud, isRace);
        hud.m_BlinkText = m_Prompt;
        Behind.Object.AddComponent<TransformSetterAsPerAspectRatio>().m_SettingsObjects =
            [new() { aspectRatio = Narrow, settings = [.. m_PlacesInNarrow] }];
        var scene = $"MiniGameplay{m_Game}";
        m_Build.AssetSets.AddPlace(scene);
        m_Build.Bundle(Bundle).AddScene(scene, Root, m_Screen.Object);
        return hud;
    }

    /// <summary>Anchors the part near the lower edge, which is further down in a narrow window.</summary>
    private void StayLow(Pane part, float x, float y)
    {
        const float lower = (Width / Narrow - Height) / 2;
        m_PlacesInNarrow.Add(new()
        {
            targetTransform = part.Transform,
            localPosition = new Vector3(x - Width / 2, Height / 2 - y - lower, 0) * Pane.Unit,
            changeLocalRotation = false,
        });
    }

    private SkeletonData Store(string name, SkeletonData data)
    {
        if (m_Stored.Add(data))
            m_Build.Bundle(Bundle).Add(name, data);
        return data;
    }

    public MGRisingMark MakeMark(string name, Sprite look)
    {
        var mark = SceneObject.Draft(name);
        var effect = mark.AddComponent<MGRisingMark>();
        effect.m_Look = mark.AddComponent<SpriteRenderer>();
        (effect.m_Look.Sprite, effect.m_Look.SortingLayer) = (look, SortingLayer.Named("Foreground"));
        mark.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        m_Build.Bundle(Bundle).Add($"{name}_{m_Game}", mark);
        return effect;
    }

    private void AddCamera()
    {
        var made = SceneObject.Draft("Camera", Root);
        made.Tag = "MainCamera";
        made.Transform.LocalPosition = new Vector3(0, 0, -10);
        var camera = made.AddComponent<Camera>();
        camera.HalfHeight = Height / PixelsPerUnit / 2;
        made.AddComponent<CameraFit>().m_Size = new Vector2(Width, Height) / PixelsPerUnit;
        made.AddComponent<CameraSizeSetterAsPerAspectRatio>().m_SettingsObject = m_Build.Get<MiniGamesContent>().CameraSizes;
        made.AddComponent<ColliderRayCaster>();
        made.AddComponent<SoundListener>();
        var manager = Root.AddComponent<MiniGameplayManager>();
        (manager.m_Camera, manager.m_LostLife) = (
            camera, MakeMark("Lost life", m_Build.Art("minigames").SpriteOf("minigame-lost-heart")));
    }
}
