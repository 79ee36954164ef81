/*
 * Builds a stage and a page for three separate tests that share one TestWorld. Furnish creates the
 * world first, because each helper puts objects on it. AddResolutions fills a TestAssetResolutions
 * with four variants of each drawing and a card of buttons, AddTinting sets up materials, sprites
 * and sliders, and AddFigure supplies the skeleton, atlas and texture to a loader. The figure's
 * JSON, the atlas text and MakeSpots describe the same two spots, so they have to change together.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using ModeTexts = Marrowick.Game.TestAssetResolutions.ModeTexts;

namespace Marrowick.Content;

/// <summary>Drawings for several screen sizes, animated; colours; and a figure loaded from loose files.</summary>
internal sealed class TestLooksScene() : ToolScene("TestLooks", "Looks")
{
    /// <summary>A different drawing for each size shows which one is used.</summary>
    private static readonly string[] s_Drawings = ["dish-soup", "dish-fish", "dish-cake", "dish-tea"];

    /// <summary>
    /// The regions start at x 0 and 64 and are 64 by 64, which matches the two halves of the
    /// texture from MakeSpots.
    /// </summary>
    private const string Atlas = "\nspots.png\nround 0 0 64 64 32 32 1\nlit 64 0 64 64 32 32 1\n";

    /// <summary>
    /// The names round and lit have to agree with the regions in Atlas. The idle clip lasts 1,
    /// begins with round and changes to lit at 0.5.
    /// </summary>
    private const string Figure =
        """
        {
          "Bones": [{ "Name": "body" }],
          "Slots": [{ "Name": "spot", "Picture": "round" }],
          "Skins": [{ "Name": "default", "m_Pictures": [
            { "Name": "round", "Sprite": { "$asset": "a/atlas/a", "$part": "round" } },
            { "Name": "lit", "Sprite": { "$asset": "a/atlas/a", "$part": "lit" } }] }],
          "Clips": [{ "Name": "idle", "Duration": 1, "Changes": [{ "Time": 0, "Picture": "round" }, { "Time": 0.5, "Picture": "lit" }] }]
        }
        """;

    protected override bool HasWorld => true;

    /// <summary>
    /// Adds nothing, because this scene places its controls by rectangles in Furnish.
    /// </summary>
    public override void Add(ToolPage page, ContentBuild build) { }

    protected override void Furnish(Pane page, ToolScreen screen, ContentBuild build)
    {
        var world = new TestWorld();
        World.Add(world.Stage);
        AddResolutions(page, screen, world, build);
        AddTinting(page, screen, world, build);
        AddFigure(world.Node("Figure", 940, 740), build);
    }

    /// <summary>
    /// Each set of drawings comes back as an array in the order of s_Drawings, and the assignments
    /// below rely on it: index 0 is for 1136x640, 1 for 1334x750, 2 for 1920x1080 and 3 for
    /// 2436x1125. A new size needs another drawing and another assignment for each set.
    /// </summary>
    private static void AddResolutions(Pane page, ToolScreen screen, TestWorld world, ContentBuild build)
    {
        var looks = screen.SceneObject.AddComponent<TestAssetResolutions>();
        var game = world.Node("Game");
        looks.m_gameMasterScaleNode = game.Transform;
        (looks.m_backgroundsNode, var backgrounds) = Sprites("Backgrounds", new(-2, 0, 0), game, 3, 0);
        // This node has to exist before the next two calls, which use it as the parent of both
        // sprites.
        looks.m_spritesNode = SceneObject.Draft("Sprites", game);
        (looks.m_sprite1Node, var first) = Sprites("Sprite 1", new(0, 1, 0), looks.m_spritesNode, 1.4f, 1);
        (looks.m_sprite2Node, var second) = Sprites("Sprite 2", new(1, -1, 0), looks.m_spritesNode, 1, 2);
        (looks.m_background_1136x640, looks.m_background_1334x750) = (backgrounds[0], backgrounds[1]);
        (looks.m_background_1920x1080, looks.m_background_2436x1125) = (backgrounds[2], backgrounds[3]);
        (looks.m_sprite1_1136x640, looks.m_sprite1_1334x750) = (first[0], first[1]);
        (looks.m_sprite1_1920x1080, looks.m_sprite1_2436x1125) = (first[2], first[3]);
        (looks.m_sprite2_1136x640, looks.m_sprite2_1334x750) = (second[0], second[1]);
        (looks.m_sprite2_1920x1080, looks.m_sprite2_2436x1125) = (second[2], second[3]);

        // Both image sets become children of this part, so a scale on its transform affects them
        // together.
        var ui = page.Part("UI", new Rect(100, 300, 600, 400));
        looks.m_uiMasterScaleNode = ui.Transform;
        (looks.m_uiImagesNode, var images) = Images("UI images", 300, 2);
        (looks.m_hudImagesNode, var hud) = Images("HUD images", 60, 1);
        (looks.m_uiImage_1136x640, looks.m_uiImage_1334x750) = (images[0], images[1]);
        (looks.m_uiImage_1920x1080, looks.m_uiImage_2436x1125) = (images[2], images[3]);
        (looks.m_hudImage_1136x640, looks.m_hudImage_1334x750) = (hud[0], hud[1]);
        (looks.m_hudImage_1920x1080, looks.m_hudImage_2436x1125) = (hud[2], hud[3]);

        // This button sits on the page and not on the settings card, so it stays within reach when
        // the card is hidden.
        looks.m_settingsToggleText = Button(page, "Settings", 1430, 84, static l => l.ToggleShowSettings, 110);
        var settings = page.Card(new Rect(1130, 150, 440, 800));
        looks.m_settingsNode = settings.Object;
        looks.m_resolutionText = Row(0, "Resolution", static l => l.CycleResolution);
        looks.m_masterScaleText = Row(1, "Scale", static l => l.CycleMasterScale);
        looks.m_uiToggleText = Row(2, "UI", static l => l.ToggleShowHideUI);
        looks.m_spritesToggleText = Row(3, "Sprites", static l => l.ToggleShowSprites);
        // The cycles have to come in the order move, rotate, scale, because Modes assigns the
        // texts by position.
        looks.m_uiImagesTexts = Modes(
            4, "UI images", static l => l.CycleUIImagesMoveMode, static l => l.CycleUIImagesRotateMode,
            static l => l.CycleUIImagesScaleMode);
        looks.m_backgroundsTexts = Modes(
            5, "Backgrounds", static l => l.CycleBackgroundsMoveMode, static l => l.CycleBackgroundsRotateMode,
            static l => l.CycleBackgroundsScaleMode);
        looks.m_hudImagesTexts = Modes(
            6, "HUD images", static l => l.CycleHudImagesMoveMode, static l => l.CycleHudImagesRotateMode,
            static l => l.CycleHudImagesScaleMode);
        looks.m_spritesTexts = Modes(
            7, "Sprites motion", static l => l.CycleSpritesMoveMode, static l => l.CycleSpritesRotateMode,
            static l => l.CycleSpritesScaleMode);

        (SceneObject Node, SpriteRenderer[] Sprites) Sprites(
            string name, Vector3 place, SceneObject parent, float size, int order)
        {
            // The place goes on a holder, so a change to the node's own transform moves, turns or
            // scales the drawings around that place without overwriting it.
            var holder = SceneObject.Draft($"{name} place", parent);
            holder.Transform.LocalPosition = place;
            var node = SceneObject.Draft(name, holder);
            return (node, Array.ConvertAll(s_Drawings, drawing =>
            {
                // The four drawings share the node's origin and the same order, so they cover each
                // other as long as more than one is active.
                var made = SceneObject.Draft(drawing, node);
                made.Transform.LocalScale = new Vector3(size);
                return made.Show(build.Kit.SpriteOf(drawing), order);
            }));
        }

        (SceneObject Node, Image[] Images) Images(string name, float x, float size)
        {
            // The part keeps the place and the layer inside it is what the component receives, the
            // same split as holder and node for the sprites.
            var node = ui.Part($"{name} place", new Rect(x, 100, 160, 160)).Layer(name);
            // All pictures share the point 80, 80, the middle of the 160 by 160 part.
            return (node.Object, Array.ConvertAll(s_Drawings, drawing => node.Picture(drawing, 80, 80, size)));
        }

        Label Row(int row, string name, Func<TestAssetResolutions, Action> cycle)
        {
            // Rows are 62 apart: 52 for the button and a gap of 10. Row 0 starts at 20 and row 3
            // at 206.
            settings.Label(name, TextStyle.Body.Left, new Rect(20, 20 + 62 * row, 190, 52));
            return Button(settings, name, 220, 20 + 62 * row, cycle, 200);
        }

        ModeTexts Modes(int row, string name, params Func<TestAssetResolutions, Action>[] cycles)
        {
            // The four single rows above end at 268, where row 4 starts. Each later row takes 128,
            // for a name and the buttons below it, so row 7 starts at 652 and its buttons end at
            // 758, inside the card's 800.
            var y = 20 + 62 * 4 + (row - 4) * 128;
            settings.Label(name, TextStyle.Body.Left, new Rect(20, y, 300, 52));
            // The index picks a letter, so the first button of UI images reads "UI images m". The
            // buttons start at 20, 154 and 288. Exactly three cycles are needed: a fourth has no
            // letter, and with fewer the reads from texts below fail.
            var texts = cycles.Select((cycle, i) =>
                Button(settings, $"{name} {"mrs"[i]}", 20 + 134 * i, y + 54, cycle, 126)).ToArray();
            return new ModeTexts { m_MoveText = texts[0], m_RotateText = texts[1], m_ScaleText = texts[2] };
        }

        Label Button(Pane pane, string name, float x, float y, Func<TestAssetResolutions, Action> cycle, float width)
        {
            var button = pane.CreamButton(name, new Rect(x, y, width, 52));
            button.Clicked.Calls(looks, cycle);
            // Returns the label inside the button, because the component keeps the texts and not
            // the buttons. The search includes inactive objects, so it also finds a label that is
            // switched off.
            return button.SceneObject.FindBelow<Label>(withInactive: true)!;
        }
    }

    private static void AddTinting(Pane page, ToolScreen screen, TestWorld world, ContentBuild build)
    {
        var workshop = build.Bundle(WorkshopPanels.Bundle);
        var tinting = screen.SceneObject.AddComponent<TestTinting>();
        Colour[] colours =
        [
            new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), new(1, 1, 0), new(1, 0, 1), new(0, 1, 1), new(1, 0.5f, 0),
            new(0.5f, 0, 0.5f),
        ];
        // Numbers start at 1, so the eight materials are workshop_tint_1 to workshop_tint_8, with
        // the same name in the bundle and on the material.
        tinting.m_ColorMaterials =
            [.. colours.Select((colour, i) => workshop.Add($"workshop_tint_{i + 1}", new Material($"workshop_tint_{i + 1}") { Colour = colour }))];
        // Makes three tables with the TintColor values 1 to 3, so the value 0 is left out. Their
        // sprites stand at x 100, 210 and 320.
        tinting.m_Tables =
        [
            .. Enumerable.Range(0, 3).Select(i => new TestTinting.Table
            {
                m_TintColor = (TestTinting.TintColor)(i + 1),
                m_TintableSprites = [world.Node($"Tinted {i}", 100 + 110 * i, 840).Show(build.Kit.SpriteOf("dish-burger"), 3)],
            }),
        ];
        page.CreamButton("Next colours", new Rect(30, 920, 260, 52)).Clicked.Calls(tinting, static t => t.CycleTintColors);

        var images = screen.SceneObject.AddComponent<TestTintedImages>();
        images.m_TintableImages = [page.Picture("dish-taco", 520, 880), page.Picture("dish-sundae", 640, 880)];
        images.m_RGBText = page.Label("", TextStyle.Small, new Rect(720, 840, 300, 30));
        // Each slider sets one channel through its own handler. They are 28 high and 32 apart,
        // which leaves a gap of 4.
        page.Slide(new Rect(720, 880, 300, 28)).Changed.Calls(images, static t => t.SetRed);
        page.Slide(new Rect(720, 912, 300, 28)).Changed.Calls(images, static t => t.SetGreen);
        page.Slide(new Rect(720, 944, 300, 28)).Changed.Calls(images, static t => t.SetBlue);
    }

    private static void AddFigure(SceneObject place, ContentBuild build)
    {
        var workshop = build.Bundle(WorkshopPanels.Bundle);
        var loader = place.AddComponent<TestSpineDynamicLoader>();
        loader.skeletonDataFile = workshop.Add("workshop_figure", new TextAsset(Figure));
        loader.atlasText = workshop.Add("workshop_figure_atlas", new TextAsset(Atlas));
        // The bundle name spots is the atlas's picture name, spots.png, without its ending.
        loader.textures = [workshop.Add("spots", MakeSpots())];
    }

    /// <summary>
    /// Draws two discs side by side in one texture of 128 by 64, coral on the left and butter on
    /// the right.
    /// </summary>
    private static Texture MakeSpots()
    {
        const int size = 64;
        var pixels = new PackedColour[2 * size * size];
        for (var i = 0; i < pixels.Length; i++)
        {
            // Pixels are stored row by row. Index 200 gives x 72 and y 1, which is column 8 of the
            // right half.
            var (x, y) = (i % (2 * size), i / (2 * size));
            // Half a pixel is added to measure from the pixel's centre, which keeps the disc
            // symmetric. Index 200 is about 38.5 from the middle, beyond the radius of 31, so it
            // keeps the default value. That radius leaves the outermost columns of each half
            // empty, so the discs do not touch.
            var way = new Vector2(x % size + 0.5f, y + 0.5f) - new Vector2(size / 2f);
            if (way.Length() < size / 2f - 1)
                pixels[i] = x < size ? Palette.Coral : Palette.Butter;
        }
        return new Texture(2 * size, size, pixels);
    }
}
