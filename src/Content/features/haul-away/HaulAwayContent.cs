using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Mini-game: Nell and Otis each winch buckets of herring up to a seal. The player's side is on the left.
/// </summary>
internal sealed class HaulAwayContent() : FeatureContent("haul-away")
{
    private const int Game = 5;

    /// <summary>World units per drawing pixel.</summary>
    private const float Pixel = 1 / Artwork.PixelsPerUnit;

    /// <summary>Centre of the wheel with the crank, within reach of whoever turns it.</summary>
    private const float CrankX = 219, CrankY = 787;

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        var stage = new MiniGameStage(build, Game, art, "haul-backdrop");
        var race = stage.Root.AddComponent<MG5FoodPulleyController>();
        (race.userAnim2, race.userAnim1) =
            (AddWinch(stage, art, "teal", isMirrored: false), AddWinch(stage, art, "coral", isMirrored: true));
        stage.HearTaps();
        (race.m_Player, race.m_Opponent) = AddPeople(build, stage);
        stage.AddHint(800, 660);
        stage.AddPrompt("minigame:5:prompt");
        AddReactions(build, stage, art);
        var hud = stage.Finish<MG3GamePlayUI, MG5DataCalculator>(isRace: true);
        hud.m_ScoreUnits =
        [
            AddScore(stage, art, "teal", Tone.Teal, 660, ScoreUpdate.PlayerId),
            AddScore(stage, art, "coral", Tone.Coral, 940, MG5DataCalculator.EnemyId),
        ];
    }

    /// <summary>Clicks make sparks at the player's winch, which whirs while they go on.</summary>
    private static void AddReactions(ContentBuild build, MiniGameStage stage, Artwork art)
    {
        build.Get<MiniGamesContent>().Sparks.AddTo<PlayFlashAnimOnTap>(stage.Behind, CrankX, CrankY);
        var whir = new SkeletonDraft { UsualMix = 0 }.Bone("whir", "").Slot("whir", "whir", art.SpriteOf("haul-whir"));
        whir.Loop("Whir", 240).Scale("whir", (0, 0.94f), (120, 1.06f)).Fade("whir", (0, 1), (120, 0.6f), (240, 1));
        var reaction = stage.Root.AddComponent<PlaySpineAnimOnTap>();
        reaction.spine = stage.Figure(stage.Mark("Whir", CrankX, CrankY).SceneObject, "whir", whir.Finish(), "Whir", order: 6);
        reaction.m_StopAfter = 0.5f;
    }

    private static (SkeletonGraphic Nell, SkeletonGraphic Otis) AddPeople(ContentBuild build, MiniGameStage stage)
    {
        const float ground = 934;
        var nell = stage.AddNell<CharacterWalkInSpeechBubble>(140, ground, 1.35f, bubble: new(28, -530));
        nell.locId = "minigame:5:hello";
        nell.idleAnimName = nell.sadAnimName = Stance.Cranking;
        var otis = stage.AddPerson("Otis", build.Get<CookContent>().Skeleton, Stance.Cranking, 1490, ground, 1.32f);
        build.Get<GalaCookContent>().Dress(otis.SceneObject);
        otis.Transform.LocalScale *= new Vector3(-1, 1, 1);
        var reminder = stage.Behind.Object.AddComponent<MG5ScoreReminder>();
        (reminder.m_SpeechBubble, reminder.m_LocalizedText) =
            (nell.m_PimsyWalkInSequence.m_SpeechBubble!, nell.m_PimsyWalkInSequence.m_LocalizedText!);
        reminder.m_LocId = "minigame:5:behind";
        return (nell.m_PimsyWalkInSequence.m_Pimsy!, otis);
    }

    /// <summary>Adds the score, on the crate below the seal.</summary>
    private static ScoreUIUnit AddScore(MiniGameStage stage, Artwork art, string board, Tone tone, float x, int id)
    {
        const float width = 152, height = 100;
        var place = stage.Behind.Part($"Score {id}", new Rect(x - width / 2, 778, width, height));
        place.With(art).Picture($"haul-board-{board}", width / 2, height / 2);
        return new ScoreUIUnit
        {
            id = id, parent = place.Object,
            text = place.Label("0", TextStyle.TitleOn(tone, 42), new Rect(0, 0, width, height)),
        };
    }

    private static SkeletonAnimation AddWinch(MiniGameStage stage, Artwork art, string colour, bool isMirrored)
    {
        var side = stage.Mark($"Winch {colour}", isMirrored ? 1600 : 0, 0);
        side.LocalScale = new Vector3(isMirrored ? -1 : 1, 1, 1);
        return stage.Figure(side.SceneObject, $"winch-{colour}", MakeWinch(art, colour, isMirrored), "Haul", order: 5);
    }

    /// <summary>
    /// In each round one bucket arrives, and its herring flies to the seal. Positions are stage pixels.
    /// </summary>
    private static SkeletonData MakeWinch(Artwork art, string colour, bool isMirrored)
    {
        const float round = 1000, caught = 320;
        Vector2 bottom = Place(333, 700), middle = Place(458, 493), top = Place(583, 286), mouth = Place(590, 490);
        var pail = new Vector2(0.85f);
        var winch = new SkeletonDraft { UsualMix = 0 };
        winch.Bone("lower wheel", "", Place(CrankX, CrankY), scale: new Vector2(0.7f))
            .Slot("lower wheel", "lower wheel", art.SpriteOf($"haul-wheel-{colour}"));
        winch.Bone("crank", "", Place(CrankX, CrankY)).Slot("crank", "crank", art.SpriteOf("haul-crank"));
        winch.Bone("upper wheel", "", Place(510, 272), scale: new Vector2(0.95f))
            .Slot("upper wheel", "upper wheel", art.SpriteOf($"haul-wheel-{colour}"));
        winch.Bone("first pail", "", bottom, scale: pail).Slot("first pail", "first pail", art.SpriteOf("haul-pail"));
        winch.Bone("second pail", "", middle, scale: pail).Slot("second pail", "second pail", art.SpriteOf("haul-pail"));
        winch.Bone("seal", "", Place(640, 622), scale: new Vector2(-0.94f, 0.94f))
            .Slot("seal", "seal", art.SpriteOf("haul-seal-wait")).Picture("seal", "eat", art.SpriteOf("haul-seal-eat"));
        winch.Bone("herring", "", top).Slot("herring", "herring", art.SpriteOf("haul-herring"));
        winch.Bone("plus", "", Place(700, 402), scale: new Vector2(isMirrored ? -1 : 1, 1)).Slot("plus", "plus")
            .Picture("plus", "one", art.SpriteOf("plus-one"));

        winch.Clip("Haul").Last(round).Call(caught, "Food")
            .Turn("lower wheel", (0, 0), (round, 360, Ease.Linear)).Turn("upper wheel", (0, 0), (round, 360, Ease.Linear))
            .Turn("crank", (0, 0), (round, 360, Ease.Linear))
            .Move("first pail", (0, default), (round, middle - bottom, Ease.Linear))
            .Move("second pail", (0, default), (round, top - middle, Ease.Linear))
            .Move("herring", (0, default), (caught / 2, (mouth - top) / 2 + new Vector2(0, 110 * Pixel)), (caught, mouth - top))
            .Turn("herring", (0, 30), (caught, -150)).Show("herring", (caught, ""))
            .Show("seal", (caught - 120, "eat"), (caught + 330, "seal"))
            .Squash("seal", (caught - 120, new(1, 1)), (caught, new(0.95f, 1.07f)), (caught + 140, new(1.06f, 0.94f)), (caught + 330, new(1, 1)))
            .Show("plus", (caught, "one"), (caught + 560, ""))
            .Move("plus", (caught, default), (caught + 560, new(0, 90 * Pixel)));
        return winch.Finish();
    }

    private static Vector2 Place(float x, float y) => new Vector2(x, -y) * Pixel;
}
