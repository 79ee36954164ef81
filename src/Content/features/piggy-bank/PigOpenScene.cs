/*
 * Builds the window for breaking banks and wires it to PigOpenModal. Add lays down the rays, the
 * stand, the banks, the jar, the rewards and the sparks, then the texts, and last a button over
 * the whole layer. BankFigure supplies the skeleton of each bank, and AddFigure turns a skeleton
 * into a scaled graphic on the canvas. Skeletons, motions and the finished scene go into the same
 * bundle, so the names given to it have to differ.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window in which a bank is broken. All banks stand on the same spot; the game shows one of them.</summary>
internal sealed class PigOpenScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>Banks by quality: colour, and number of blows.</summary>
    private static readonly (string Name, int Taps)[] s_Pigs =
        [("common", 1), ("rare", 1), ("epic", 1), ("legendary", 1)];

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kPigOpenModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<PigOpenModal>();
        screen.Dim(0.94f);
        modal.m_BGAnim = AddFigure(screen, "Rays", 0, 1, bundle.Add("pig_rays", MakeRays()));
        screen.With(art).Middle("Stand", 0, 0).Picture("pig-stand", 0, 252);
        (modal.m_PigAnims, modal.m_MaxTaps) =
            ([.. s_Pigs.Select(pig => AddPig(screen, pig.Name, pig.Taps))], [.. s_Pigs.Select(static pig => pig.Taps)]);
        // Two blows give the jar the clips Tap1, Tap1Idle and Tap2. It has a field of its own and
        // is not counted in m_PigAnims or m_MaxTaps.
        modal.m_VaultPigAnim = AddBank(
            screen, "Jar", new BankFigure(art).Make("jar-full", "jar-hit", "jar-left", "jar-right", "light-legendary", 2));
        AddRewards(modal, screen);
        AddSparks(modal, screen);
        var reason = screen.Middle("Reason", 1200, 150);
        reason.Hang(new Vector2(0.5f), new Vector2(0, -394));
        modal.m_ReasonLabel = reason.Label(
            "", TextStyle.On(Tone.Grape, 30) with { Colour = Palette.Butter, Contour = Palette.Ink });
        // The pane's name matters: the line that moves the hint looks it up again as "Hint", and a
        // different name would end in a null reference. That line sets the raw position, hence the
        // factor Pane.Unit.
        modal.m_Hint = screen.Middle("Hint", 800, 80).Label(
            "Tap!", TextStyle.TitleOn(Tone.Grape, 38) with { Contour = Palette.Ink });
        Pane.Localize(modal.m_Hint, "PigOpenModal:Tap");
        ((CanvasTransform)screen.Object.FindChild("Hint")!.Transform).AnchoredPosition = new Vector2(0, -420 * Pane.Unit);
        // The button fills a layer, so a tap anywhere counts as a blow. The figures have TakesRays
        // off and do not catch the tap first.
        var tap = screen.Layer("Break").AsButton();
        tap.onTapped.Calls(modal, m => m.OnBreakButtonPressed);
        modal.m_BreakButton = tap;
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>
    /// Runs once for each entry of s_Pigs, so a figure and its number of blows have the same index
    /// in the modal's two arrays. The name also picks the sprites: "rare" needs piggy-rare-intro,
    /// -hit, -left and -right.
    /// </summary>
    private SkeletonGraphic AddPig(Pane screen, string name, int taps) => AddBank(
        screen, name, new BankFigure(art).Make(
            $"piggy-{name}-intro", $"piggy-{name}-hit", $"piggy-{name}-left", $"piggy-{name}-right", "light-legendary",
            taps));

    /// <summary>
    /// One height and one scale for every bank and the jar keep them on the same spot of the stand.
    /// </summary>
    private SkeletonGraphic AddBank(Pane screen, string name, SkeletonData data) =>
        AddFigure(screen, name, 290, 2.7f, bundle.Add($"bank_{name}", data));

    private static SkeletonGraphic AddFigure(Pane screen, string name, float y, float size, SkeletonData data)
    {
        // The pane only marks a point; the visible size comes from the scale set below.
        var place = screen.Middle(name, 4, 4);
        place.Hang(new Vector2(0.5f), new Vector2(0, y));
        place.Transform.LocalScale = new Vector3(size, size, 1);
        var figure = place.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.TakesRays) = (data, false);
        return figure;
    }

    /// <summary>
    /// Twelve rays stand 30 degrees apart, so ray 3 points at 90. They all hang from one bone, and
    /// the clips need to move only that.
    /// </summary>
    private SkeletonData MakeRays()
    {
        const int count = 12;
        const float turn = 24000;
        var rays = new SkeletonDraft().Bone("middle", "");
        for (var i = 0; i < count; i++)
            rays.Bone($"ray {i}", "middle", angle: i * 360f / count, scale: new Vector2(2.6f, 1.7f))
                .Slot($"ray {i}", $"ray {i}", art.SpriteOf("pig-ray"));
        rays.Clip("Intro").Scale("middle", (0, 0), (420, 1.06f), (520, 1));
        // One full turn in 24 seconds at an even speed ends in the pose it began with, so a repeat
        // shows no seam.
        rays.Clip("Idle").Turn("middle", (0, 0, Ease.Linear), (turn, 360, Ease.Linear));
        return rays.Finish();
    }

    private void AddRewards(PigOpenModal modal, Pane screen)
    {
        const float cell = 240;
        var rewards = screen.Middle("Rewards", 1100, 400);
        rewards.Hang(new Vector2(0.5f), new Vector2(0, -215));
        // Lets the Open state fade the icon and the labels as one.
        rewards.Object.AddComponent<CanvasGroup>();
        modal.m_RewardsContainer = rewards.Object;
        modal.m_RewardsAnimator = rewards.Object.AddComponent<Animator>();
        modal.m_RewardsAnimator.Data = bundle.Add("pig_rewards_motion", new AnimatorData()
            .AddState("Open", new ClipDraft(rewards.Object).Fade(rewards.Object, (0, 0), (160, 1)).Finish()));
        var item = rewards.Middle("Reward", cell, cell);
        var display = item.Object.AddComponent<ItemDisplay>();
        display.m_AssetInfoTag = "large";
        display.m_ItemIcon = item.Middle("Icon", 200, 200).Object.AddComponent<Image>();
        (display.m_ItemIcon.KeepsAspect, display.m_ItemIcon.TakesRays) = (true, false);
        display.m_QuantityLabel = item.Label(
            "30", TextStyle.TitleOn(Tone.Grape, 54) with { Contour = Palette.Ink, ContourWidth = 5 },
            new Rect(0, cell - 70, cell, 70));
        // The name and the effect hang below the 240 cell, at 236 to 278 and 276 to 360, while the
        // quantity lies over its lower part.
        display.m_NameLabel = item.Label(
            "Energy", TextStyle.On(Tone.Grape, 28) with { Contour = Palette.Ink }, new Rect(0, cell - 4, cell, 42));
        display.m_EffectLabel = item.Label(
            "Nell walks much faster.", TextStyle.On(Tone.Grape, 23) with { Contour = Palette.Ink },
            new Rect(4, cell + 36, cell - 8, 84));
        modal.m_Item = display;
    }

    /// <summary>Sparks for every blow.</summary>
    private void AddSparks(PigOpenModal modal, Pane screen)
    {
        var place = screen.Middle("Blow", 4, 4);
        place.Hang(new Vector2(0.5f), new Vector2(30, -20));
        modal.m_particleTransform = place.Object;
        // Both the pane and the drawn data take this area; with different sizes the sparks would
        // be stretched or shifted.
        var area = ChestClips.LightArea;
        var sparks = screen.Middle("Sparks", area.Width, area.Height);
        sparks.Object.AddComponent<CanvasMesh>().TakesRays = false;
        sparks.Object.AddComponent<CanvasFlashAnimRenderer>().Data =
            new ChestClips(build.Art("chests")).DrawBursts().AddTo(bundle, "sparks", area);
        // The label has to be one of those that DrawBursts makes. The object itself is left
        // inactive as a template, and m_particleTransform marks the place for the sparks.
        sparks.Object.AddComponent<CanvasFlashAnimController>().LabelToAutoPlay = "burst_coins";
        (modal.m_particlePrefab, sparks.Object.IsActive) = (sparks.Object, false);
    }
}
