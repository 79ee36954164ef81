/*
 * Builds the modal that explains a shift: a window with a small diner stage, four step trays, a
 * button and one looping clip that animates stage and trays. Add hands the same ClipDraft to
 * AddStage and AddSteps, which record keys for the objects they make, and only then calls Finish
 * to turn it into the animator's state. The pieces are tied together by shared times alone, so
 * moving a tap means checking guests, dishes, Nell, hand and lights.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Looping scene: a guest is seated, orders coffee, gets it and pays. Times are milliseconds, positions stage pixels.
/// </summary>
internal sealed class HowToPlayScene(
    BundleDraft bundle, Artwork kit, Artwork art, SkeletonData nell, SkeletonData guest)
{
    private const float StepLength = 1500;
    /// <summary>
    /// The four must equal the number of entries in s_Steps and of places in MoveHand. The loop
    /// lasts 6000 ms.
    /// </summary>
    private const float End = 4 * StepLength;
    /// <summary>
    /// Gap between two keys that should look like a jump, since a scale is blended from key to key.
    /// </summary>
    private const float Cut = 1;
    private const float Floor = 372;

    /// <summary>Positions of the door, the machine, the table and the seats along the stage.</summary>
    private const float AtDoor = 400, AtMachine = 250, AtTable = 560, Seat = 690, Table = 800;

    /// <summary>
    /// In order of time. Each name serves as object name, label text and end of the text id, such
    /// as HowToPlay:Seat, so renaming one changes its translation key.
    /// </summary>
    private static readonly string[] s_Steps = ["Seat", "Fetch", "Serve", "Collect"];

    /// <summary>Milliseconds from the start of a step to the tap.</summary>
    private const float Tap = 420;

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kHowToPlayModal.name!, kit);
        var rules = screen.Object.AddComponent<HowToPlay>();
        var panel = screen.OpenWindow(1020, 760);
        rules.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("How to play", width: 420), "SettingsMenu:HowToPlay");

        var clip = new ClipDraft(screen.Object);
        AddStage(AddRoom(panel.Card(new Rect(40, 62, 940, 410))).With(art), clip);
        AddSteps(panel, clip);
        rules.m_AdvanceButton = panel.GreenButton("Got it!", new Rect(360, 652, 300, 80));
        Pane.Localize(rules.m_AdvanceButton, "HowToPlay:Advance");

        rules.m_animator = screen.Object.AddComponent<Animator>();
        rules.m_animator.Data = bundle.Add(
            "how_to_play_motion", new AnimatorData().AddState(HowToPlay.State, clip.Finish(End), loops: true));
        bundle.AddScene(ScenePaths.kHowToPlayModal.name!, screen.Object);
    }

    private static void AddSteps(Pane panel, ClipDraft clip)
    {
        const float width = 226, gap = 12;
        foreach (var (i, name) in s_Steps.Index())
        {
            var place = new Rect(40 + i * (width + gap), 500, width, 126);
            var tray = panel.Tray(place);
            tray.Object.Name = name;
            var light = tray.Fill("tile-selected").SceneObject;
            light.Name = "Light";
            Pane.Localize(
                tray.Label(name, TextStyle.Body with { Size = 21 }, new Rect(14, 8, width - 28, 110)), $"HowToPlay:{name}");
            var (from, to) = (i * StepLength, (i + 1) * StepLength);
            // Each light fades over 120 ms around the change of step, so neighbours cross-fade:
            // the second rises from 1440 to 1560 and falls from 2940 to 3060. The first is lit
            // from time 0, and the last ends at 6000 instead of 6060, so no key lies beyond the
            // loop.
            clip.Fade(light, (0, i == 0 ? 1 : 0), (Math.Max(0, from - 60), i == 0 ? 1 : 0), (from + 60, 1),
                (to - 60, 1), (to + 60 > End ? End : to + 60, 0));
        }
    }

    /// <summary>Adds a wall and a floor within the frame of the card.</summary>
    private static Pane AddRoom(Pane card)
    {
        const float edge = 9, horizon = 250;
        var room = card.Part("Room", new Rect(edge, edge, card.Size.X - 2 * edge, card.Size.Y - 2 * edge));
        room.Object.AddComponent<ClipRectangle>();
        Paint("Wall", 0, horizon, Palette.Mint.WithAlpha(0.6f));
        Paint("Panelling", 176, horizon - 176, Palette.White.WithAlpha(0.55f));
        Paint("Rail", 172, 8, Palette.Teal.WithAlpha(0.55f));
        Paint("Floor", horizon, room.Size.Y - horizon, Palette.Wood.WithAlpha(0.4f));
        Paint("Skirting", horizon - 8, 8, Palette.Wood.WithAlpha(0.7f));
        return room;

        void Paint(string name, float top, float height, Colour colour)
        {
            var sheet = room.Part(name, new Rect(0, top, room.Size.X, height)).Object.AddComponent<Image>();
            (sheet.Colour, sheet.TakesRays) = (colour, false);
        }
    }

    private void AddStage(Pane stage, ClipDraft clip)
    {
        stage.Picture("diner-window-boat", 400, 164, 0.84f);
        stage.Picture("diner-window-lighthouse", 558, 164, 0.885f);
        stage.Picture("diner-shelf", 130, 96);
        stage.Picture("bar-counter", 130, Floor);
        var machine = stage.Picture("st-coffee-1-idle", 130, Floor - 92, 1.1f);
        // The guest exists twice, once per movement. Show swaps the two at the same instant, so
        // the clip never has to change the animation of a skeleton.
        var waiting = AddFigure(stage, "Waiting guest", guest, "WaitingInLine", AtDoor);
        stage.Picture("sym-chair", Seat, Floor - 8, 1.2f);
        var sitting = AddFigure(stage, "Seated guest", guest, "Requesting", Seat, Floor - 12);
        stage.Picture("sym-table", Table, Floor, 1.2f);
        var served = stage.Picture("dish", Table, Floor - 104, 0.5f).SceneObject;
        served.Name = "Served dish";
        var coins = stage.Part("Coins", new Rect(Table - 2, Floor - 100, 4, 4));
        for (var i = 0; i < 3; i++)
            coins.Picture("coin", i * 22 - 20, i % 2 * 10, 0.9f);
        var bubble = stage.With(kit).Card(new Rect(Seat + 6, 22, 104, 92));
        bubble.Object.Name = "Order";
        bubble.With(art).Picture("dish", 52, 46, 0.55f).SceneObject.Name = "Wish";
        var heart = stage.Picture("heart", Seat, 110, 1.5f).SceneObject;
        AddNell(stage, clip);
        var hand = stage.Picture("hand", 0, 0, 0.9f).SceneObject;

        // The guest sits down at 570. The dish arrives at 3980, 60 ms after Nell stops, and is
        // gone at 4400. The coins fly off at 4980.
        const float seated = Tap + 150, delivered = 2 * StepLength + Tap + 560;
        const float gone = 3 * StepLength - 100, paid = 3 * StepLength + Tap + 60;
        // Shown again 200 ms before the end, so the guest at the door is already there when the
        // loop returns to time 0.
        Show(clip, waiting, (0, true), (seated, false), (End - 200, true));
        Show(clip, sitting, (0, false), (seated, true), (gone + 200, false));
        Pop(clip, bubble.Object, seated + 250, delivered);
        Pop(clip, served, delivered, gone);
        Pop(clip, heart, delivered + 120, gone);
        Pop(clip, coins.Object, gone + 100, paid + 420);
        clip.Move(coins.Object, (0, Vector2.Zero), (paid, Vector2.Zero), (paid + 420, Way(60, -250), Ease.InQuadratic));
        clip.Squash(machine.SceneObject,
            (0, Vector2.One), (StepLength + Tap, Vector2.One), (StepLength + Tap + 90, new Vector2(1.08f, 0.9f)),
            (StepLength + Tap + 260, Vector2.One));
        MoveHand(clip, hand);
    }

    private void AddNell(Pane stage, ClipDraft clip)
    {
        // She walks 310 pixels left from 1920 to 2370 and back from 3420 to 3920. The cup vanishes
        // at serve + 560 = 3980, the moment the served dish appears in AddStage, so a change to
        // one time needs the same change to the other.
        const float fetch = StepLength + Tap, serve = 2 * StepLength + Tap;
        var nellPart = stage.Part("Nell", new Rect(AtTable - 2, Floor + 14, 4, 4));
        var standing = AddFigure(nellPart, "Standing", nell, "Idle1", 2, 0);
        var walking = AddFigure(nellPart, "Walking", nell, "TravelingFastSide", 2, 0);
        var cup = nellPart.Picture("dish", 44, -120, 0.5f).SceneObject;
        cup.Name = "Carried dish";

        clip.Move(nellPart.Object,
            (0, Vector2.Zero), (fetch, Vector2.Zero), (fetch + 450, Way(AtMachine - AtTable, 0)),
            (serve, Way(AtMachine - AtTable, 0)), (serve + 500, Vector2.Zero));
        Show(clip, walking, (0, false), (fetch, true), (fetch + 450, false), (serve, true), (serve + 500, false));
        Show(clip, standing, (0, true), (fetch, false), (fetch + 450, true), (serve, false), (serve + 500, true));
        // Mirrored to face the direction of the walk.
        clip.Squash(walking, (0, new Vector2(-1, 1)), (serve - Cut, new Vector2(-1, 1)), (serve, Vector2.One));
        Pop(clip, cup, fetch + 460, serve + 560);
    }

    /// <summary>
    /// Nests the figure in a holder and returns the holder. The size stays on the inner part, so a
    /// clip can mirror or hide the holder without losing the factor 0.95.
    /// </summary>
    private static SceneObject AddFigure(
        Pane stage, string name, SkeletonData data, string movement, float x, float y = Floor + 6)
    {
        const float size = 0.95f;
        var holder = stage.Part(name, new Rect(x - 1, y - 1, 2, 2));
        var figure = holder.Part("Figure", new Rect(0, 0, 2, 2));
        figure.Transform.LocalScale = new Vector3(size, size, 1);
        var graphic = figure.Object.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.StartingAnimation, graphic.StartingLoop) = (data, movement, true);
        graphic.TakesRays = false;
        return holder.Object;
    }

    /// <summary>The hand taps once in each step.</summary>
    private static void MoveHand(ClipDraft clip, SceneObject hand)
    {
        (float X, float Y)[] places =
            [(Table, Floor - 70), (130, Floor - 130), (Table, Floor - 70), (Table, Floor - 96)];
        var way = new List<Pose<Vector2>>();
        var size = new List<Pose<float>> { (0, 1) };
        foreach (var (i, place) in places.Index())
        {
            var tap = i * StepLength + Tap;
            var (over, on) = (Way(place.X + 30, place.Y + 36), Way(place.X, place.Y));
            // In the first step the hand hovers beside the spot at 310, touches it from 420 to 540
            // and is back beside it at 680.
            way.AddRange([(tap - 110, over), (tap, on), (tap + 120, on), (tap + 260, over)]);
            size.AddRange([(tap - 60, 1), (tap + 30, 0.88f), (tap + 200, 1)]);
        }
        // The last resting place also opens the loop, so the hand does not jump from 6000 to 0. It
        // can only be read once the steps are added.
        way.Insert(0, (0, way[^1].Value));
        way.Add((End, way[^1].Value));
        clip.Move(hand, [.. way]).Scale(hand, [.. size]);
    }

    private static void Show(ClipDraft clip, SceneObject part, params ReadOnlySpan<Pose<bool>> times) =>
        clip.Set(part, p => p.IsActive, times);

    /// <summary>
    /// Grows from nothing past full size and settles, then shrinks in the last 100 ms. The served
    /// dish, from 3980 to 4400, peaks at 4120, settles at 4210 and shrinks from 4300.
    /// </summary>
    private static void Pop(ClipDraft clip, SceneObject part, float from, float to) => clip.Scale(part,
        (0, 0), (from, 0), (from + 140, 1.12f), (from + 230, 1), (to - 100, 1), (to, 0));

    /// <summary>
    /// Layout counts y downwards and motion upwards, hence the sign: Way(60, -250) sends the coins
    /// 60 pixels right and 250 up.
    /// </summary>
    private static Vector2 Way(float x, float y) => new Vector2(x, -y) * Pane.Unit;
}
