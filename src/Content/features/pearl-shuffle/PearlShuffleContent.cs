/*
 * Builds the stage of the clam game and fills in the fields of its controller, MG8BoxController.
 * Add marks out the pool, puts the controller on it and hands it a clam template, a confetti
 * template, a touch blocker and Nell's speech bubble. MakeClam joins a figure from MakeLook and
 * two gift templates to an MG8Box, so the gifts are reached through the clam. The starfish stands
 * on the stage without a reference in the controller. Finish is called once the stage has its
 * parts.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Mini-game: six clams in a rock pool swap places, and one of them has a pearl.</summary>
internal sealed class PearlShuffleContent() : FeatureContent("pearl-shuffle")
{
    /// <summary>
    /// The stage takes this number, but the speech keys and the MG8 types spell out the 8
    /// themselves and do not follow a change here.
    /// </summary>
    private const int Game = 8;

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        var stage = new MiniGameStage(build, Game, art, "pearl-backdrop");
        var pool = stage.Mark("Pool", 800, 500).SceneObject;
        pool.AddComponent<TapObjectDetector>();
        pool.AddComponent<MG8ParentBox>();
        // Three rows of two columns make the six clams, which share the template in m_BoxPrefab.
        var clams = pool.AddComponent<MG8BoxController>();
        (clams.BoxParent, clams.m_Rows, clams.m_Columns) = (pool, 3, 2);
        (clams.m_StartPosX, clams.m_StartPosY, clams.m_XSpacing, clams.m_YSpacing) = (-2.7f, -3.2f, 3.9f, 3);
        clams.m_BoxPrefab = MakeClam(stage, art);
        clams.CelebrateAnimation = MakeConfetti(build, stage);
        // Starts inactive so that taps reach the clams; the controller holds the reference with
        // which to switch it on.
        var blocker = stage.Touch.Layer("Blocker").Object;
        blocker.AddComponent<TouchArea>();
        (clams.TouchBlocker, blocker.IsActive) = (blocker, false);
        AddStarfish(stage);
        var nell = clams.BubbleScript =
            stage.AddNell<CharacterWalkInSpeechBubble_V8>(176, 894, 1.28f, bubble: new(30, -462));
        (nell.m_DirectionToPlayString, nell.m_CorrectGuessString) = ("minigame:8:hello", "minigame:8:right");
        (nell.m_WrongGuessString, nell.m_RemainIdleString) = ("minigame:8:wrong", "minigame:8:idle");
        stage.Finish<MG8GamePlayUI, MG8DataCalculator>();
    }

    private static SceneObject MakeClam(MiniGameStage stage, Artwork art) => stage.Template("Clam", made =>
    {
        // The touch box is smaller than the grid's spacing of 3.9 by 3, which leaves 1.2 between
        // neighbours across and 0.9 up and down, so one tap cannot hit two resting clams.
        var touch = made.AddComponent<BoxCollider>();
        (touch.Size, touch.Offset, touch.IsTrigger) = (new Vector2(2.7f, 2.1f), new Vector2(0, 0.6f), true);
        var clam = made.AddComponent<MG8Box>();
        clam.m_SkeletonAnimation = stage.Figure(made, "clam", MakeLook(art), "Idle", order: 5);
        (clam.m_RightGift, clam.m_WrongGift) = (MakeGift("clam-pearl", 2.4f), MakeGift("clam-boot", 2));

        // Gifts are drawn smaller than their usual size.
        SceneObject MakeGift(string drawing, float scale) =>
            stage.Template(drawing, gift => stage.Put(drawing, 0, 0, order: 20, scale, gift));
    });

    private static SkeletonData MakeLook(Artwork art)
    {
        const float opening = 160, open = 340;
        Vector2 flat = new(1.08f, 0.84f), high = new(0.94f, 1.12f), usual = new(1, 1);
        var clam = new SkeletonDraft { UsualMix = 0 }.Bone("clam", "").Slot("clam", "clam", art.SpriteOf("clam-closed"))
            .Picture("clam", "open", art.SpriteOf("clam-open"));
        clam.Loop("Idle", 1800).Squash("clam", (0, usual), (900, new(1.015f, 0.97f)));
        Open("Open");
        Open("Open_Win").Turn("clam", (0, 0), (opening, 5), (250, -4), (open, 0));
        // The shake swings 7 degrees to either side every 60 ms up to 240, then comes to rest at
        // 340 together with the squash.
        Open("Open_Lose").Turn("clam", (0, 0), (60, -7), (120, 7), (180, -7), (240, 7), (open, 0));
        clam.Clip("Closed_option_2").Show("clam", (0, "clam")).Squash("clam", (0, flat), (120, high), (260, usual));
        return clam.Finish();

        // The picture changes at 160 ms, when the clam is pressed flattest, which hides the jump
        // from closed to open. It then stretches until 250 and settles at 340. The draft is
        // returned so that the winning and losing clips can add their own turn.
        SkeletonClipDraft Open(string name) => clam.Clip(name).Show("clam", (0, "clam"), (opening, "open"))
            .Squash("clam", (0, usual), (opening, flat), (250, high), (open, usual));
    }

    private static SceneObject MakeConfetti(ContentBuild build, MiniGameStage stage) => stage.Template("Confetti", made =>
    {
        // One emitter for each colour: with a single key in the row, a paper keeps its colour for
        // its whole life.
        foreach (var colour in (Colour[])[Palette.Butter, Palette.Coral, Palette.Lilac, Palette.Teal])
        {
            var paper = SceneObject.Draft("Paper", made).AddComponent<ParticleEmitter>();
            paper.Sprites = [build.Kit.SpriteOf("confetti")];
            paper.Bursts = [new Burst(0, 9)];
            paper.ColourOverLife = new ColourRow(new ColourKey(0, colour));
            (paper.Speed, paper.Gravity, paper.Life) = (new Spread(2, 5), 5, new Spread(1.1f, 1.8f));
            (paper.Size, paper.Angle, paper.Spin) =
                (new Spread(1.3f, 2), new Spread(0, 180), new Spread(-400, 400));
        }
    });

    /// <summary>Decoration without a part in the game.</summary>
    private static void AddStarfish(MiniGameStage stage)
    {
        var starfish = stage.Mark("Starfish", 1510, 880).SceneObject;
        stage.Put("pool-starfish", 0, 0, order: 2, 0.9f, starfish);
        var touch = starfish.AddComponent<CircleCollider>();
        (touch.Radius, touch.IsTrigger) = (0.6f, true);
        starfish.AddComponent<TapDetector>();
        starfish.AddComponent<V88_ctrl>();
    }
}
