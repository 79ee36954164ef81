/*
 * Draws the backdrop of a chapter and the small movements in it. AddScenery works from back to
 * front, since what is added later covers what came before: sky, clouds, ground, sea, then houses
 * and plants, then the waiting guests. AddChapter calls it for each street length that it builds,
 * and AddNell borrows AddFigure for the guide. Sway gives clouds, waves, boats and the glow of a
 * level button their motion.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Scenery of the street. Positions are pixels of a 1600 by 1000 screen.</summary>
internal sealed partial class ChapterMenuScene
{
    /// <summary>How far the scenery extends beyond both sides of the screen.</summary>
    private const float Overhang = 400;

    /// <summary>Stands in the list below for the restaurant whose levels are shown.</summary>
    private const string House = "";

    /// <summary>
    /// The sign of Y decides who draws a cloud: the six from 0 up belong to the chapter, the two
    /// below 0 to a fixed layer of the menu. The place in the list sets the period of the drift, so
    /// reordering changes the motion.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] s_Clouds =
    [
        (300, 96, 1.2f), (1190, 150, 0.7f), (1420, 120, 1.3f), (40, 156, 0.8f), (-240, 90, 1.1f), (1830, 80, 0.9f),
        (220, -110, 1.4f), (1330, -70, 1),
    ];

    /// <summary>
    /// Drawings with their positions (x, y) and scale (z). Nothing that the player builds in town is among them.
    /// </summary>
    private static readonly (string Drawing, Vector3[] Places)[] s_Things =
    [
        (House, [new(444, 480, 1.4f)]),
        ("cottage-red",
        [
            new(-290, 410, 1.4f), new(186, 366, 1), new(1106, 370, 1.34f), new(1680, 426, 1.46f), new(220, 736, 1.7f),
        ]),
        ("cottage-blue",
        [
            new(-110, 386, 1.24f), new(772, 362, 1.24f), new(1244, 384, 1.36f), new(1880, 450, 1.5f), new(1448, 560, 1.7f),
        ]),
        ("cottage-gold",
        [
            new(-6, 372, 1.1f), new(866, 360, 1.2f), new(1346, 390, 1.34f), new(1562, 600, 1.7f), new(-250, 660, 1.7f),
        ]),
        ("cottage-tall",
        [
            new(96, 376, 0.96f), new(1008, 366, 1.2f), new(1500, 408, 1.34f), new(54, 716, 1.6f), new(1810, 700, 1.7f),
        ]),
        ("duck-pond", [new(738, 672, 1.06f)]),
        ("pine",
        [
            new(-196, 396, 1), new(44, 372, 0.9f), new(262, 352, 0.7f), new(716, 352, 0.8f), new(1176, 374, 1),
            new(1580, 412, 1.1f), new(1964, 470, 1.2f),
        ]),
        ("tree",
        [
            new(938, 362, 0.8f), new(70, 520, 1), new(1350, 540, 0.9f), new(136, 700, 0.9f), new(1572, 786, 1.2f),
            new(1780, 440, 0.9f), new(-340, 560, 1.1f), new(1900, 880, 1.3f), new(480, 650, 1.1f), new(1040, 484, 0.95f),
        ]),
        ("tree-autumn",
        [
            new(1424, 398, 0.86f), new(1010, 764, 0.82f), new(-110, 600, 1.05f), new(1700, 640, 1.1f),
            new(350, 610, 0.95f), new(900, 478, 0.85f),
        ]),
        ("bush",
        [
            new(140, 474, 1), new(1500, 610, 1), new(372, 700, 0.8f), new(1060, 766, 0.8f), new(300, 744, 1),
            new(1504, 810, 1.1f), new(-120, 700, 1), new(1720, 850, 1.1f), new(176, 590, 1), new(548, 668, 0.9f),
            new(1130, 494, 1),
        ]),
        ("flower-bed",
        [
            new(386, 752, 0.9f), new(680, 738, 0.9f), new(840, 744, 0.9f), new(1530, 900, 1), new(-220, 900, 1),
            new(420, 676, 0.9f), new(970, 506, 0.9f), new(1200, 520, 0.9f),
        ]),
        ("fence", [new(960, 690, 1.1f), new(1065, 690, 1.1f)]),
    ];

    private void AddScenery(Pane scenery)
    {
        // Reaches from -400 to 2000, so that wide screens show sky beyond both sides.
        scenery.Part("Sky", new Rect(-Overhang, 0, Width + 2 * Overhang, 260)).Fill("sky");
        AddClouds(scenery, y => y >= 0);
        scenery.Picture("ground-left", 0, 0);
        scenery.Picture("ground-right", 0, 0);
        AddSea(scenery);
        var things = s_Things.SelectMany(thing => thing.Places.Select(place => (thing.Drawing, Place: place)));
        // A larger Y is nearer to the viewer, so sorting by it lets front things overlap those
        // behind: the pines at 352 come first, the flower beds at 900 last. Equal heights keep
        // their order in the list, as OrderBy is stable.
        foreach (var (drawing, place) in things.OrderBy(thing => thing.Place.Y))
        {
            if (drawing == House)
                AddHouse(scenery, place);
            else
                scenery.Picture(drawing, place.X, place.Y, place.Z);
        }
        // Guests are not sorted with the things above but cover them, so their places must have
        // nothing standing in front.
        AddGuest<OdetteContent>(new Vector2(684, 466), 0.38f);
        AddGuest<MiloContent>(new Vector2(258, 606), 0.4f);
        AddGuest<VictorContent>(new Vector2(1466, 930), -0.4f);

        void AddGuest<T>(Vector2 feet, float width) where T : GuestContent =>
            AddFigure(scenery, build.Get<T>(), "WaitingInLine", feet, width);
    }

    /// <summary>Clouds above a chapter are only visible on high screens, and would cover the chapter before.</summary>
    private static void AddClouds(Pane sky, Func<float, bool> isMeant)
    {
        // The index is taken before the filter, so a cloud keeps its period whichever call draws
        // it: the two high ones get 86 and 93, not 44 and 51.
        foreach (var (i, (x, y, size)) in s_Clouds.Index().Where(cloud => isMeant(cloud.Item.Y)))
        {
            var cloud = sky.Picture("cloud", x, y, size);
            cloud.Colour = Colour.White.WithAlpha(0.9f);
            Sway(cloud.SceneObject, new Vector2(26 * size, 0), 44 + 7 * i);
        }
    }

    /// <summary>Adds a house for each venue, of which one is visible.</summary>
    private void AddHouse(Pane scenery, Vector3 place)
    {
        // The houses share one place, so the activator needs the pairs of picture and venue id to
        // tell them apart.
        scenery.Object.AddComponent<VenueActivator>().m_ObjectActivations =
        [
            .. build.Venues.Select(venue => new VenueActivator.ObjectActivation
            {
                m_GameObject = scenery.Picture(venue.Name, place.X, place.Y, place.Z).SceneObject,
                m_VenueId = venue.Id,
            }),
        ];
    }

    private static void AddSea(Pane scenery)
    {
        for (var i = 1; i <= 22; i++)
        {
            // Low-discrepancy sequence: evenly spread waves without a visible pattern.
            var (x, depth) = (i * 0.618f % 1 * (Width + 2 * Overhang) - Overhang, i * 0.4142f % 1);
            // Bends the horizon down towards the sides: nothing at the middle, x = 800, and about
            // 35 pixels at x = -400. For i = 1, x is 1083 and depth 0.41, which puts the wave at a
            // height of about 238.
            var sag = 24 * MathF.Pow((x - Width / 2) / 1000, 2);
            var wave = scenery.Picture("wave", x, 220 + sag + 40 * depth, 0.7f + 0.8f * depth);
            wave.Colour = Colour.White.WithAlpha(0.55f);
            Sway(wave.SceneObject, new Vector2(10, 1), 4 + i % 3).m_Fade = 0.5f;
        }
        foreach (var (x, y, size) in new[] { (1010, 246, 0.5f), (150, 250, 0.54f) })
            Sway(scenery.Picture("sailing-boat", x, y, size).SceneObject, new Vector2(9, 1), 13 * size).m_Tilt = 2.5f;
    }

    /// <param name="width">Scale; negative for a figure that faces left.</param>
    private static Pane AddFigure(Pane place, PersonContent who, string movement, Vector2 feet, float width)
    {
        var figure = place.Point(who.Name, feet.X, feet.Y);
        // Only x may be negative, which mirrors the figure; a negative y would turn it upside
        // down. A width of -0.4 gives (-0.4, 0.4).
        figure.Transform.LocalScale = new Vector3(width, Math.Abs(width), 1);
        // Added before the body, so that it lies under the feet.
        figure.Picture("shadow", 0, 0);
        var graphic = figure.Point("Body", 0, 0).Object.AddComponent<SkeletonGraphic>();
        graphic.Data = who.Skeleton;
        (who as GuestContent)?.Dress(graphic.SceneObject);
        (graphic.StartingAnimation, graphic.StartingLoop, graphic.TakesRays) = (movement, true, false);
        // Different speeds keep them from blinking all at once.
        graphic.TimeScale = 0.85f + feet.X * 0.013f % 0.3f;
        return figure;
    }

    private static Sway Sway(SceneObject target, Vector2 reach, float period)
    {
        // The phase comes from the place among the siblings, so the target must already have its
        // parent. Indices 1, 2 and 3 give 0.37, 0.74 and 0.11, which keeps neighbours out of step.
        // Reach is given in pixels and converted here.
        var sway = target.AddComponent<Sway>();
        (sway.m_Reach, sway.m_Period, sway.m_Phase) = (reach * Pane.Unit, period, target.SiblingIndex * 0.37f % 1);
        return sway;
    }
}
