/*
 * Describes the shops and turns each into a film on a stage of 1600 by 1000. MakeFilm builds the
 * stage, lets the Add methods place objects and write their keys into one shared ClipDraft, and
 * finishes that draft at End. The constants for the times order the scene: house, name, goods,
 * guest, words. Most pop-ups use the same pattern of keys: two zeros hold the object hidden until
 * its start, then it overshoots and settles.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>
/// Clip of six seconds for a shop: the shop drops onto its ground, its name swings in, and three goods pop up. Times
/// are milliseconds.
/// </summary>
/// <param name="Name">Name of the drawing and of the texts.</param>
/// <param name="Size">Scale of the drawing.</param>
/// <param name="Things">Drawings of the goods.</param>
internal sealed record ShopClip(
    string Name, float Size, Colour Sky, Colour Ground, Tone Tone, string[] Things)
{
    private const float End = 6000;
    private const float HouseLands = 620;
    private const float NameComes = 900;
    private const float ThingsCome = 1700;
    private const float WordsCome = 3500;

    /// <summary>Position of the lighthouse lamp in its drawing.</summary>
    private static readonly Vector2 s_Lamp = new(50, -266);

    /// <summary>
    /// One place for each entry of Things, by index. A shop with a fourth thing needs a fourth
    /// place here, or AddThings runs out of range; the guest's start also counts on three.
    /// </summary>
    private static readonly Vector2[] s_PlacesOfThings = [new(310, 330), new(1250, 350), new(1330, 610)];

    /// <summary>Ordered by the index that the game uses.</summary>
    public static ShopClip[] All { get; } =
    [
        new("pizzeria", 1.95f, Palette.Coral, Palette.Butter, Tone.Teal, ["pizza", "pasta", "olives"]),
        new("hotel", 1.8f, Palette.Deep, Palette.Mint, Tone.Coral, ["pillow", "suitcase", "pancakes"]),
        new("bakery", 2.1f, Palette.Lilac, Palette.Mint, Tone.Grape, ["croissant", "cupcake", "pretzel"]),
    ];

    public string Score => $"{Name}-clip";

    /// <summary>
    /// The poster and the clip both show this text, so they agree on the name.
    /// </summary>
    public string TitleId => $"Clip:{Name}:Title";

    /// <param name="guest">Looks forward to the goods.</param>
    public VideoClip MakeFilm(BundleDraft bundle, Artwork kit, Artwork art, SkeletonData guest)
    {
        var name = $"{Name}Clip";
        var stage = Pane.Template(name, kit, 1600, 1000);
        (stage.Transform.AnchorMin, stage.Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        stage.Transform.SizeDelta = Vector2.Zero;
        stage.Layer("Sky").Object.AddComponent<Image>().Colour = Sky;
        var clip = new ClipDraft(stage.Object);
        var set = stage.Middle("Set", 1600, 1000);
        AddLight(set, clip);
        AddHouse(set.With(art), clip);
        AddThings(set.With(art), clip);
        AddGuest(set, clip, guest);
        AddWords(set, clip);
        // The stage must be complete by now, since it is added as the template of the film. Both
        // go into the bundle under the same name.
        return bundle.Add(name, new VideoClip
        {
            Template = bundle.Add(name, stage.Object), Movement = clip.Finish(End),
        });
    }

    /// <summary>Rays that turn slowly in the background.</summary>
    private static void AddLight(Pane set, ClipDraft clip)
    {
        const int count = 16;
        var rays = set.Part("Rays", new Rect(800, 560, 2, 2));
        rays.Transform.LocalScale = new Vector3(2.6f, 2.6f, 1);
        for (var i = 0; i < count; i++)
            rays.Picture("ray", 1, 1, angle: i * 360f / count);
        // Sixteen rays stand 360 / 16 = 22.5 degrees apart, so a turn of 45 is two whole gaps and
        // the last picture matches the first.
        clip.Turn(rays.Object, (0, 0), (End, -45, Ease.Linear));
    }

    private void AddHouse(Pane set, ClipDraft clip)
    {
        const float middle = 780, floor = 800;
        set.Picture("ground", 800, floor + 170).Colour = Ground;
        set.Picture("ground-edge", 800, floor + 170);
        set.Picture("ground-flowers", 800, floor + 170);
        var house = set.Part("House", new Rect(middle, floor, 2, 2));
        house.Transform.LocalScale = new Vector3(Size, Size, 1);
        if (Name == "hotel")
        {
            // The beam is a child of the house and so falls, squashes and scales with it. The
            // lamp's offset is in units of the drawing: at a size of 1.8, 50 to the right becomes
            // 90 on the stage.
            var beam = house.Part("Beam", new Rect(s_Lamp.X, s_Lamp.Y, 2, 2));
            beam.Picture("beam", 1, 1);
            clip.Turn(beam.Object, (0, -14), (2000, 12), (4000, -10), (End, 14));
        }
        house.Picture(Name, 1, 1);
        // Falls from 900 above the floor, faster and faster, and reaches its own place at
        // HouseLands.
        clip.Move(house.Object, (0, Way(900)), (HouseLands, default, Ease.InQuadratic));
        // These keys set the whole scale, so each factor is multiplied by Size; without it the
        // house would lose its size. For the pizzeria the impact at 730 ms is 1.1 * 1.95 = 2.145
        // wide and 0.86 * 1.95 = 1.677 high. The house hops in place again when the words come.
        clip.Squash(house.Object,
            (0, new Vector2(0.94f, 1.08f) * Size), (HouseLands, new Vector2(0.94f, 1.08f) * Size),
            (HouseLands + 110, new Vector2(1.1f, 0.86f) * Size), (HouseLands + 270, new Vector2(0.97f, 1.05f) * Size),
            (HouseLands + 420, new Vector2(Size)), (WordsCome, new Vector2(Size)),
            (WordsCome + 140, new Vector2(1.05f, 0.93f) * Size), (WordsCome + 300, new Vector2(0.98f, 1.03f) * Size),
            (WordsCome + 440, new Vector2(Size)));
    }

    private void AddThings(Pane set, ClipDraft clip)
    {
        foreach (var (i, thing) in Things.Index())
        {
            const float size = 1.7f;
            // The goods start at 1700, 2120 and 2540 ms; each is at full size 440 ms later, about
            // when the next one starts.
            var start = ThingsCome + i * 420;
            var place = s_PlacesOfThings[i];
            var part = set.Part(thing, new Rect(place.X, place.Y, 2, 2));
            part.Picture(thing, 1, 1);
            clip.Scale(part.Object,
                (0, 0), (start, 0), (start + 200, 1.16f * size, Ease.OutQuadratic), (start + 330, 0.96f * size),
                (start + 440, size));
            clip.Turn(part.Object, (0, -8), (start, -8), (start + 700, 7), (start + 1500, -6), (End, 6));
        }
    }

    private static void AddGuest(Pane set, ClipDraft clip, SkeletonData guest)
    {
        // Counts as a fourth thing: 1700 + 3 * 420 = 2960 ms. The guest is at full size by 3400,
        // just before the words at 3500.
        const float size = 1.55f, start = ThingsCome + 3 * 420;
        var place = set.Part("Guest", new Rect(290, 856, 2, 2));
        var figure = place.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (guest, "Rejoicing", true, false);
        clip.Scale(place.Object,
            (0, 0), (start, 0), (start + 200, 1.08f * size, Ease.OutQuadratic), (start + 330, 0.97f * size),
            (start + 440, size));
    }

    private void AddWords(Pane set, ClipDraft clip)
    {
        const float size = 1.6f;
        var name = set.Part("Name", new Rect(520, 112, 560, 70));
        Pane.Localize(name.Title("The Shop", Tone, 540), TitleId);
        clip.Scale(name.Object,
            (0, 0), (NameComes, 0), (NameComes + 220, 1.08f * size, Ease.OutQuadratic), (NameComes + 360, 0.97f * size),
            (NameComes + 460, size));
        var words = set.Part("Words", new Rect(200, 866, 1200, 90));
        var style = TextStyle.TitleOn(Tone, 58) with { ContourWidth = 6 };
        Pane.Localize(words.Label("Come in!", style), $"Clip:{Name}:Words");
        // Settles at 1 and not at 1.6 like the name, because the label already has its final size
        // from the style.
        clip.Scale(words.Object,
            (0, 0), (WordsCome, 0), (WordsCome + 200, 1.08f, Ease.OutQuadratic), (WordsCome + 330, 1));
    }

    private static Vector2 Way(float up) => new Vector2(0, up) * Pane.Unit;
}
