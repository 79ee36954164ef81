using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Mini-game: lanterns over the quay. Those in the colour of the lighthouse must be clicked before they change.
/// </summary>
internal sealed class HarbourLightsContent() : FeatureContent("harbour-lights")
{
    private const string Music = "event:/music/minigames/harbour_lights";
    private const int Game = 6;
    private const float RowHeight = 226, LanternScale = 1.06f;

    private static readonly (string Colour, string Sign)[] s_Colours =
        [("#FF7A66", "sign-heart"), ("#FFC23A", "sign-star"), ("#8FE3BE", "sign-drop"), ("#A47FE0", "sign-diamond")];

    private static readonly Colour[] s_Paints = Array.ConvertAll(s_Colours, one => Colour.Parse(one.Colour));

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.AssetSets.Add(AssetRequirementNames.kMinigameDLC, $"bundle_{Name}");
        var stage = new MiniGameStage(build, Game, art, "lights-backdrop");
        var board = stage.Mark("Board", 800, 500).SceneObject;
        board.AddComponent<TapObjectDetector>();
        var tiles = board.AddComponent<MG6ColorTilesController>();
        var (lit, bulb) = (MakeLantern(art), MakeBulb(art));
        tiles.m_Colors = s_Paints;
        tiles.m_ColorTiles = [.. Places(372, 0).Select(place => AddLantern(stage, art, board, place, lit))];
        tiles.m_CommonTiles = [.. Places(280, 1).Select(place => AddBulb(stage, board, place, bulb))];
        (tiles.m_Lamp, tiles.m_Countdown) = AddLamp(stage, art);
        stage.AddNell<CharacterWalkInSpeechBubble>(128, 962, 1.1f, bubble: new(294, -84)).locId = "minigame:6:hello";
        var hint = stage.AddHint(740, 540).Object.AddComponent<MG6Hint>();
        hint.m_Tiles = tiles.m_ColorTiles;
        hint.m_Places = [.. Places(372, 0).Select(place => stage.Behind.Point("Target", place.X, place.Y + 108).Transform)];
        stage.Finish<MG6GamePlayUI, MG6DataCalculator>();
        build.Sounds.Pieces.Add(new MusicPiece(Music, music => new SoundEvent { Layers = [music.Layer(Name)] }));
        build.Sounds.Play(MusicManager.MusicState.Minigame6, Music);
    }

    /// <summary>Positions on three sagging ropes.</summary>
    private static IEnumerable<Vector2> Places(float first, int more)
    {
        const float step = 184, middle = 740, top = 206, sag = 26.6f;
        for (var row = 0; row < 3; row++)
        {
            for (var i = 0; i < 5 + more; i++)
            {
                var x = first + i * step;
                var share = (x - middle) / (2 * step);
                yield return new Vector2(x, top - sag * share * share + row * RowHeight);
            }
        }
    }

    private static MG6ColorTile AddLantern(
        MiniGameStage stage, Artwork art, SceneObject board, Vector2 place, SkeletonData lit)
    {
        var lantern = stage.Mark("Lantern", place.X - 800, place.Y - 500, board).SceneObject;
        var tile = lantern.AddComponent<MG6ColorTile>();
        var touch = lantern.AddComponent<CircleCollider>();
        (touch.Radius, touch.IsTrigger) = (0.98f, true);
        touch.Offset = new Vector2(0, -84 * LanternScale) / MiniGameStage.PixelsPerUnit;
        var look = stage.Mark("Look", 0, 0, lantern).SceneObject;
        tile.m_Look = look.Transform;
        var paper = stage.Put("lantern-paper-part", 0, 0, order: 1, LanternScale, look);
        stage.Put("lantern-frame", 0, 0, order: 3, LanternScale, look);
        tile.m_IdleStateObjects = [paper];
        tile.m_SkeletonObjects =
        [
            new()
            {
                skeletonAnimation = stage.Figure(look, "lantern", lit, "None", order: 2, LanternScale),
                tapAnimPrefix = "Lantern", slotsToApplyColor = ["paper"],
            },
        ];
        var sign = stage.Put("sign-star", 0, 84, order: 4, LanternScale, look);
        AddSign(art, lantern, paper, sign);
        // A found lantern looks like that of the counter until it changes.
        tile.m_CorrectClickSprite = AddMark("mark-right", 0, 84, 1.5f);
        tile.m_WrongClickSprite = AddMark("mark-wrong", 54, 120, 1);
        var fading = tile.m_WrongClickSprite.SceneObject.AddComponent<MGSpriteFadeout>();
        (fading.m_SpriteRenderer, fading.m_FadeoutTime, fading.m_Offset) =
            (tile.m_WrongClickSprite, 0.7f, new Vector3(0, 0.5f, 0));
        return tile;

        SpriteRenderer AddMark(string drawing, float x, float y, float scale) =>
            stage.Put(drawing, 0, 0, order: 6, scale, stage.Mark("Mark", x, y, lantern).SceneObject);
    }

    private static void AddSign(Artwork art, SceneObject target, SpriteRenderer coloured, SpriteRenderer look)
    {
        var sign = target.AddComponent<MG6ColorSign>();
        (sign.m_Coloured, sign.m_Sign, sign.m_Colors) = (coloured, look, s_Paints);
        sign.m_Signs = Array.ConvertAll(s_Colours, one => art.SpriteOf(one.Sign));
    }

    private static MG6ColorTile AddBulb(MiniGameStage stage, SceneObject board, Vector2 place, SkeletonData bulb)
    {
        var made = stage.Mark("Bulb", place.X - 800, place.Y - 500 + 12, board).SceneObject;
        var tile = made.AddComponent<MG6ColorTile>();
        tile.m_SkeletonObjects = [new() { skeletonAnimation = stage.Figure(made, "bulb", bulb, "Common_Idle") }];
        return tile;
    }

    /// <summary>Lights up when it was clicked in time.</summary>
    private static SkeletonData MakeLantern(Artwork art)
    {
        var lantern = new SkeletonDraft { UsualMix = 0 }.Bone("lantern", "")
            .Slot("glow", "lantern", art.SpriteOf("lantern-glow")).Slot("paper", "lantern", art.SpriteOf("lantern-paper-part"));
        lantern.Loop("None", 1000).Show("glow", (0, "")).Show("paper", (0, ""));
        lantern.Loop("Lantern_Tap", 1400).Show("glow", (0, "glow")).Show("paper", (0, "paper"))
            .Turn("lantern", (0, -3), (700, 3));
        return lantern.Finish();
    }

    private static SkeletonData MakeBulb(Artwork art)
    {
        var bulb = new SkeletonDraft { UsualMix = 0 }.Bone("bulb", "").Slot("bulb", "bulb", art.SpriteOf("bulb"));
        bulb.Loop("Common_Idle", 1000).Scale("bulb", (0, 1));
        bulb.Loop("Common_Tap", 1000).Scale("bulb", (0, 1.7f));
        return bulb.Finish();
    }

    /// <summary>
    /// Lighthouse with the wanted colour, and the seconds until the next change above it.
    /// </summary>
    private static (MG6ColorPaletteRandomizer Lamp, MGSimpleCountDown Countdown) AddLamp(MiniGameStage stage, Artwork art)
    {
        const float x = 1410, y = 425;
        var lamp = stage.Mark("Lamp", x, y).SceneObject;
        var palette = lamp.AddComponent<MG6ColorPaletteRandomizer>();
        var pane = stage.Put("lamp-pane", 0, 0, order: 2, 1.08f, lamp);
        (palette.m_Colors, palette.m_SpriteRenderer) = (s_Paints, pane);
        var light = new SkeletonDraft { UsualMix = 0 }.Bone("light", "")
            .Slot("light", "light", art.SpriteOf("lantern-glow"));
        light.Loop("Idle", 1600).Squash("light", (0, new(1.3f, 1.2f)), (800, new(1.4f, 1.3f)));
        light.Loop("Active", 250).Squash("light", (0, new(1.3f, 1.3f)), (125, new(2, 2)));
        palette.m_Display = stage.Figure(
            stage.Mark("Light", 0, -80, lamp).SceneObject, "lamp", light.Finish(), "Idle", order: 1);
        AddSign(art, lamp, pane, stage.Put("sign-star", 0, 0, order: 3, 1.9f, lamp));

        var sky = stage.Behind.Label(
            "New colours in 3 s", TextStyle.Headline.In(Palette.White) with { Size = 31, Contour = Palette.Ink },
            new Rect(x - 140, 132, 280, 92));
        // There is no colour to change yet.
        sky.Text = "";
        var countdown = lamp.AddComponent<MGSimpleCountDown>();
        countdown.countdownTexts = [new() { text = sky, alwaysShow = true, showSentence = true }];
        return (palette, countdown);
    }
}
