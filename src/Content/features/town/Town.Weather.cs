/*
 * Fills the sky and the sea around the town, mostly with things that move in endless cycles.
 * AddSky and AddSea spread them with fixed tables and the Scatter sequences rather than random
 * numbers, so each build gives the same picture. Drift carries clouds, gulls and waves along a
 * way, with a phase that sets where on it they begin, while Float makes boats and buoys bob on the
 * spot.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class Town
{
    /// <summary>Clouds and gulls appear and disappear beyond the visible area.</summary>
    private const float SkyLeft = -1700;

    /// <summary>
    /// The way ends at -1700 + 5000 = 3300, well past the camera's limits of -950 and 2550.
    /// </summary>
    private const float SkyWidth = 5000;

    /// <summary>
    /// X is not where a cloud is put but how far along its way it begins, so keep it between
    /// SkyLeft and SkyLeft + SkyWidth.
    /// </summary>
    private static readonly (float X, float Y, float Size)[] s_Clouds =
    [
        (330, 120, 1.2f), (760, 96, 0.8f), (1180, 136, 1.25f), (1500, 90, 0.7f), (-120, 40, 1.5f), (-480, 140, 0.9f),
        (-820, 60, 1.3f), (-1300, 130, 1), (560, -50, 1.4f), (1330, -40, 1.1f), (1860, 110, 1.4f), (2180, 10, 1),
        (2460, 130, 0.8f), (2900, 70, 1.3f),
    ];

    /// <summary>Areas of open water, with their number of waves.</summary>
    private static readonly (Rect Water, int Waves)[] s_Waters =
    [
        (new(-1000, 258, 3560, 42), 30), (new(1180, 320, 1020, 200), 18), (new(1540, 540, 420, 110), 5),
        (new(-1060, 320, 320, 1000), 20), (new(2410, 480, 260, 1100), 20), (new(-560, 1510, 2900, 160), 28),
        (new(-700, 320, 480, 50), 4),
    ];

    private void AddSky()
    {
        foreach (var (x, y, size) in s_Clouds)
        {
            var cloud = Put("cloud", SkyLeft, y, size, s_Ground);
            cloud.Colour = Colour.White.WithAlpha(0.9f);
            // Larger clouds seem nearer and cross faster. The first one, at 330, begins at (330 +
            // 1700) / 5000 = 0.406 of its way and needs 900 / 1.2 = 750 for all of it.
            Drift(cloud, SkyWidth, 0, 900 / size, (x - SkyLeft) / SkyWidth, fade: 0.02f);
        }
        AddGulls(570, 150, 3, 1);
        AddGulls(1290, 170, 2, -1);
    }

    /// <param name="direction">1 for flying to the right, -1 for the left.</param>
    private void AddGulls(float x, float y, int count, int direction)
    {
        for (var i = 0; i < count; i++)
        {
            var start = direction > 0 ? SkyLeft : SkyLeft + SkyWidth;
            // Odd gulls fly 20 pixels higher, and each is smaller than the one before. From the
            // ninth on the size would be negative, which mirrors the drawing.
            var gull = Put("far-gull", start, y - i % 2 * 20, 1 - 0.14f * i, s_Air);
            // The distance is measured from the side where the flight starts, so the phase is
            // positive in both directions: 1290 flying left gives 2010 / 5000 = 0.402.
            var drift = Drift(gull, direction * SkyWidth, 0, 170, Math.Abs(x + i * 40 - start) / SkyWidth, fade: 0.02f);
            drift.m_Beat = 0.9f + 0.1f * i;
        }
    }

    private void AddSea()
    {
        // Runs on across all areas, so that waves with the same index in different areas do not
        // move in step.
        var number = 0;
        foreach (var (water, waves) in s_Waters)
        {
            for (var i = 0; i < waves; i++, number++)
            {
                var (x, y) = Scatter(i, water);
                // Waves grow towards the viewer, from about 0.41 at y 258 up to the limit of 1.2,
                // reached at y 770.
                var size = Math.Min(0.4f + (y - 250) / 650, 1.2f);
                var wave = Put("wave", x, y, size, s_Ground);
                wave.Colour = Colour.White.WithAlpha(0.5f);
                Drift(wave, 26 * size, 0, 5 + 3 * Scatter(number, 0.31f), Scatter(number, 0.83f));
            }
        }
        // None lies on the ferry's way.
        Float("sailing-boat", (760, 296, 0.62f), (2530, 650, -0.85f), (-560, 330, 0.7f), (-60, 300, -0.6f),
            (-850, 900, 1.05f), (1760, 1540, -1.15f));
        Float("trawler", (2325, 506, 0.9f), (2460, 1180, -1.1f));
        foreach (var buoy in Float(
            "buoy", (1532, 474, 0.8f), (2066, 516, 0.85f), (-800, 600, 0.9f), (420, 1550, 1.1f), (2440, 820, 1)))
        {
            // Stand has already added the punch with PokeSound, so it is found here and only its
            // sound is replaced.
            buoy.GetComponent<TapReactionPunch>()!.soundId = "";
            buoy.AddComponent<TapReactionCutscene>().cutscene = StoryContent.Named(TownScenes.RingBuoy);
        }
        Stand("rocks", (-760, 1130, 1.2f), (-706, 1180, -0.7f), (2330, 1290, 1.3f), (2270, 1340, -0.8f),
            (2440, 520, 0.7f), (-560, 1470, 0.8f), (-720, 470, -0.8f));
        Stand("pine", (-770, 1412, 1.1f), (-690, 1404, 0.8f), (2410, 392, 0.7f), (2320, 388, 0.6f));
        Stand("bush", (-720, 1428, 1), (2390, 406, 0.6f));
        Stand("cottage-red", 2360, 398, 0.66f);
        // Houses on the far shore. Put gives them no tap area, unlike Stand.
        var far = new[] { (186, 212), (1300, 218), (1334, 214), (1372, 212), (-780, 222), (-742, 218), (2290, 216) };
        foreach (var (i, (x, y)) in far.Index())
            Put(i % 2 == 0 ? "cottage-blue" : "cottage-red", x, y, 0.32f);
    }

    private SceneObject[] Float(string drawing, params (float X, float Y, float Size)[] places) =>
        Array.ConvertAll(places, place =>
        {
            var (x, y, size) = place;
            var made = Stand(drawing, x, y, size);
            // Mirrored things have a negative size, so the period takes its absolute value and
            // stays above 6. The phase comes from x, so that neighbours do not bob together: 760
            // gives 0.835.
            Bob(made, 12 * size, 6 + 4 * Math.Abs(size), phase: x / 97 % 1);
            return made;
        });
}
