/*
 * Builds each bank of fog as a place with two states: the default one holds the clouds, and
 * "clear" is empty, so switching to it removes the fog. The parameterless AddFog walks the table
 * and positions the clouds, and its overload draws one cloud and sets it swaying. Strength serves
 * both as opacity and as the test for whether a cloud blocks taps.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Banks of fog over areas that the player has not reached yet. The story lifts them.</remarks>
internal sealed partial class Town
{
    /// <summary>
    /// Clouds use the same town coordinates as the middle of their bank, not offsets from it. The
    /// position in the list also sets a cloud's name and rhythm, so inserting one changes the
    /// movement of those after it.
    /// </summary>
    private static readonly (string Name, Site Middle, (int Shape, Site Site, float Strength)[] Clouds)[] s_FogBanks =
    [
        ("fog_farm", new(-480, 800),
        [
            (1, new(-820, 380, -1.5f), 0.95f), (2, new(-400, 390, -1.2f), 0.8f), (3, new(-200, 540, -1), 0.55f),
            (1, new(-900, 620, 1.5f), 1), (2, new(-760, 820, 1.3f), 0.9f), (3, new(-300, 850, 1.1f), 0.6f),
            (1, new(-920, 1020, -1.5f), 1), (2, new(-540, 1040, -1.4f), 0.8f), (3, new(-160, 1040, -1.2f), 0.7f),
            (1, new(-860, 1220, 1.4f), 1),
        ]),
        ("fog_pier", new(1820, 560),
        [
            (2, new(2280, 420, -1.25f), 0.85f),
        ]),
        ("fog_harbour", new(2200, 900),
        [
            (1, new(2430, 400, -1.5f), 0.95f), (2, new(2500, 660, -1.4f), 1), (3, new(2180, 860, -1.2f), 0.7f),
            (1, new(2480, 940, 1.5f), 1), (2, new(1800, 1060, 1.4f), 0.55f), (3, new(2180, 1130, 1.5f), 0.9f),
            (1, new(2480, 1240, -1.5f), 1),
        ]),
        ("fog_south", new(900, 1370),
        [
            (1, new(1220, 1190, -1.1f), 0.55f), (2, new(1580, 1190, -1.1f), 0.6f), (3, new(680, 1230, -1.1f), 0.55f),
            (1, new(40, 1280, 1.4f), 0.85f), (2, new(-400, 1310, 1.5f), 0.95f), (3, new(1940, 1360, 1.5f), 0.95f),
            (1, new(360, 1400, -1.4f), 0.9f), (2, new(2360, 1510, -1.7f), 1), (3, new(40, 1540, -1.6f), 1),
            (1, new(-420, 1550, 1.6f), 1), (2, new(1440, 1550, 1.6f), 1), (3, new(980, 1560, 1.5f), 1),
            (1, new(1900, 1570, -1.6f), 1), (2, new(520, 1580, -1.6f), 1), (3, new(-880, 1590, -1.4f), 1),
        ]),
    ];

    private void AddFog()
    {
        foreach (var (name, middle, clouds) in s_FogBanks)
        {
            var bank = Spot(name, Root, middle.X, middle.Y);
            // The selector is added bare, without the tap button, sounds and effects that
            // MakePlace would give a place.
            bank.AddComponent<GroupSelector>();
            var there = SceneObject.Draft(MapItem.DefaultName, bank);
            there.AddComponent<FogOfWarParallax>().parallaxFactor = 0.05f;
            SceneObject.Draft("clear", bank).IsActive = false;
            foreach (var (i, (shape, site, strength)) in clouds.Index())
            {
                // Converts to an offset from the bank: the first cloud of "fog_farm" gets (-820 +
                // 480, 380 - 800) = (-340, -420).
                var cloud = Spot($"Cloud {i + 1}", there, site.X - middle.X, site.Y - middle.Y, site.Size);
                var shown = AddFog(cloud, i, shape, strength);
                // Dense fog blocks taps on what it hides. Thin clouds and the clear ends of a cloud do not.
                if (strength < 0.6f)
                    continue;
                Outline(shown.SceneObject, shown.Sprite!, width: 0.6f);
                // The sink also makes BelongsToScene keep the whole bank in the scene. A bank of
                // thin clouds alone would be moved into a chunk.
                shown.SceneObject.AddComponent<MapTapSink>().mapTapPriority = SignPriority + 1;
                // Without a place or feature, it only says that this opens later.
                shown.SceneObject.AddComponent<TapReactionOpening>();
            }
        }
    }

    private SpriteRenderer AddFog(SceneObject cloud, int number, int shape, float strength)
    {
        // Number varies the rhythm so that neighbours do not move in step: the fourth argument
        // cycles through 13, 15, 17 and 19. Cloud number 5 gets 15 and a phase of 1.85 % 1 = 0.85.
        Sway(cloud, 16, 3, 13 + number % 4 * 2, phase: number * 0.37f % 1);
        var shown = Show(cloud, m_Art, $"fog-{shape}");
        (shown.Colour, shown.SortingLayer, shown.SortingOrder) = (Colour.White.WithAlpha(strength), s_Air, 5);
        return shown;
    }
}
