using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Mini-game: gulls pop out of herring barrels and must be clicked. The harbour cat pops out too and must not be
/// clicked.
/// </summary>
internal sealed class GullPatrolContent() : FeatureContent("gull-patrol")
{
    private const int Game = 2;

    /// <summary>World units per drawing pixel.</summary>
    private const float Pixel = 1 / Artwork.PixelsPerUnit;

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        var stage = new MiniGameStage(build, Game, art, "gull-backdrop");
        var quay = stage.Mark("Quay", 800, 500).SceneObject;
        quay.AddComponent<TapObjectDetector>();
        var gulls = stage.AddNell<MG2ZombieController>(200, 894, 1.4f, bubble: new(30, -490));
        // Different times, so that the barrels drift out of step. The game knows the index of the cat.
        var plain = MakeOccupant(stage, art, "gull-plain", 1550);
        gulls.ZombiePrefabPool =
        [
            plain, MakeOccupant(stage, art, "gull-chip", 2000), plain,
            MakeOccupant(stage, art, "gull-cat", 1600, isCat: true),
        ];
        var (arrow, cross) = (MakeArrow(art, "gull-arrow"), MakeArrow(art, "gull-cross"));
        foreach (var (x, y, scale) in ((float, float, float)[])[
            (540, 620, 1.04f), (920, 620, 1.04f), (1290, 620, 1.04f),
            (720, 964, 1.12f), (1090, 964, 1.12f), (1440, 964, 1.12f)])
        {
            var barrel = stage.Mark("Barrel", x - 800, y - 500, quay);
            barrel.LocalScale = new Vector3(scale, scale, 1);
            // Nearer barrels are in front, but all of them behind the countdown.
            barrel.SceneObject.AddComponent<SortingGroup>().SortingOrder = (int)y - 1000;
            var hole = barrel.SceneObject.AddComponent<RandmizeZombie>();
            hole.m_Mg2ZombieController = gulls;
            // Gull that is visible until the game starts.
            gulls.ZombiePrefabPool[0].CopyUnder(barrel.SceneObject);
            stage.Put("barrel-back", 0, 0, order: 1, parent: barrel.SceneObject);
            stage.Put("barrel-front", 0, 0, order: 3, parent: barrel.SceneObject);
            (hole.ArrowObj, hole.RedArrowObj) = (AddArrow("gull-arrow", arrow), AddArrow("gull-cross", cross));
            if (x == 1090)
                AddHand(stage, art, hole.ArrowObj);

            SceneObject AddArrow(string name, SkeletonData look)
            {
                var place = stage.Mark("Arrow", 0, -334, barrel.SceneObject).SceneObject;
                stage.Figure(place, name, look, "Idle", order: 4);
                return place;
            }
        }
        stage.Finish<MG2GamePlayUI, MG2DataCalculator>();
    }

    private static SceneObject MakeOccupant(
        MiniGameStage stage, Artwork art, string drawing, float length, bool isCat = false) =>
        stage.Template(drawing, made =>
        {
            var touch = made.AddComponent<BoxCollider>();
            (touch.Size, touch.Offset, touch.IsTrigger) = (new Vector2(2.4f, 3.4f), new Vector2(0, 1.7f), true);
            var handler = made.AddComponent<MapItemHandler>();
            handler.Enemy = isCat;
            handler.Anim = stage.Figure(made, drawing, MakeLook(art, drawing, length, isCat), "Idle", order: 2);
        });

    /// <summary>Looks out, looks around and ducks. Stays away for a while after a hit.</summary>
    private static SkeletonData MakeLook(Artwork art, string drawing, float length, bool isCat)
    {
        const float hit = 600, gone = 820, end = 2000;
        Vector2 inside = new(0, -80 * Pixel), small = new(0.6f, 0.3f), full = new(1, 1);
        var look = new SkeletonDraft { UsualMix = 0 }.Bone("body", "", new(0, 128 * Pixel))
            .Slot("body", "body", art.SpriteOf(drawing));
        look.Clip("Idle").Last(length)
            .Move("body", (0, inside), (160, new(0, 14 * Pixel)), (240, default), (length - 200, default), (length, inside))
            .Squash("body", (0, small), (160, new(0.94f, 1.1f)), (240, full), (length - 200, full), (length, small))
            .Turn("body", (240, 0), (length * 0.4f, 7), (length * 0.65f, -7), (length - 200, 0));
        look.Picture("body", "hit", art.SpriteOf(drawing == "gull-plain" ? "gull-hit" : $"{drawing}-hit"));
        if (isCat)
        {
            var caught = look.Clip("Tap").Last(end).Show("body", (0, "hit"))
                .Move("body", (0, default), (hit, default), (gone, inside))
                .Squash("body", (0, full), (90, new(1.2f, 0.8f)), (220, new(0.92f, 1.16f)), (hit, full), (gone, small))
                .Turn("body", (0, 0), (90, 9), (180, -9), (270, 9), (360, -9), (450, 0))
                .Fade("body", (gone, 1), (gone + 1, 0));
            AddResult(caught, "minus-one");
            return look.Finish();
        }
        look.Bone("left", "", new(-70 * Pixel, 250 * Pixel)).Slot("left", "left").Picture("left", "feather", art.SpriteOf("gull-feather"));
        look.Bone("right", "", new(70 * Pixel, 250 * Pixel)).Slot("right", "right").Picture("right", "feather", art.SpriteOf("gull-feather"));
        var chased = look.Clip("Tap").Last(end).Show("body", (0, "hit"))
            .Show("left", (0, "feather"), (1300, "")).Show("right", (0, "feather"), (1300, ""))
            .Move("body", (0, default), (120, new(0, 16 * Pixel)), (hit, default), (gone, inside))
            .Squash("body", (0, new(1.15f, 0.85f)), (120, new(0.95f, 1.12f)), (260, full), (hit, full), (gone, small))
            .Fade("body", (gone, 1), (gone + 1, 0))
            .Move("left", (0, default), (300, new(-70 * Pixel, 40 * Pixel)), (1300, new(-110 * Pixel, -120 * Pixel)))
            .Move("right", (0, default), (300, new(70 * Pixel, 50 * Pixel)), (1300, new(100 * Pixel, -130 * Pixel)))
            .Turn("left", (0, 40), (650, -40), (1300, 50)).Turn("right", (0, -50), (650, 30), (1300, -60));
        AddResult(chased, "plus-one");
        return look.Finish();

        // The point or the lost life rises from the barrel.
        void AddResult(SkeletonClipDraft tap, string result)
        {
            look.Bone(result, "", new((isCat ? 0 : 40) * Pixel, 320 * Pixel)).Slot(result, result)
                .Picture(result, "shown", art.SpriteOf(result));
            tap.Show(result, (0, "shown"), (900, ""))
                .Move(result, (0, default), (900, new(0, 80 * Pixel))).Fade(result, (0, 1), (500, 1), (900, 0));
        }
    }

    private static SkeletonData MakeArrow(Artwork art, string drawing)
    {
        var arrow = new SkeletonDraft().Bone("arrow", "").Slot("arrow", "arrow", art.SpriteOf(drawing));
        arrow.Loop("Idle", 700).Move("arrow", (0, default), (350, new(0, 22 * Pixel)));
        return arrow.Finish();
    }

    /// <summary>Adds a clicking hand below the arrow, until the first gull is hit.</summary>
    private static void AddHand(MiniGameStage stage, Artwork art, SceneObject arrow)
    {
        var hint = stage.Mark("Hint", 34, 190, arrow).SceneObject;
        hint.AddComponent<MGEnableObjectBasedOnWins>().m_GoesWithFirstPoint = true;
        var hand = new SkeletonDraft().Bone("hand", "").Slot("hand", "hand", art.SpriteOf("gull-hand"));
        hand.Loop("Idle", 700).Scale("hand", (0, 0.84f), (350, 1));
        stage.Figure(hint, "gull-hand", hand.Finish(), "Idle", order: 4);
    }
}
