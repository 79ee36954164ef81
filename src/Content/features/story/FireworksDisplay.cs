/*
 * Builds the template of a fireworks show out of particle emitters that hang under one root and
 * share one clock. AddTo lays a dark sheet over the town, sets glowing lights above it and then
 * schedules the rockets; no code launches them later, since each burst carries its own start time.
 * Lights and rockets come from Add, which places an emitter and gives it defaults that callers may
 * overwrite. Length ties the parts together: sheet and lights fade at shares of it, and the last
 * sparks die at about 10.7 s, before it ends.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Fireworks over the town, which is dark meanwhile.</summary>
internal sealed class FireworksDisplay(ContentBuild build)
{
    /// <summary>Seconds until the first rocket rises.</summary>
    public const float FirstRocket = 0.6f;

    /// <summary>Time after which no more rise.</summary>
    public const float LastRocket = 8.6f;

    /// <summary>Seconds until it is light again.</summary>
    private const float Length = 11.5f;

    /// <summary>
    /// Seconds that a rocket climbs. It is both the life of the tail and the delay of the sparks,
    /// so the two must share it.
    /// </summary>
    private const float Rise = 0.6f;

    private static readonly SortingLayer s_Air = SortingLayer.Named("World Particles");

    /// <summary>Places and sizes.</summary>
    private static readonly (float X, float Y, float Size)[] s_Lights =
    [
        (-8.19f, -1.31f, 1.6f), (-10.38f, -5.36f, 0.7f), (-9.71f, -5.46f, 0.7f), (-8.05f, -5.33f, 0.7f),
        (7.65f, -5.97f, 0.9f), (9.71f, -5.97f, 1.2f),
        (-6.25f, -4.94f, 0.8f), (0.65f, -5.34f, 0.8f), (-6.03f, -7.5f, 0.8f), (-2.16f, -7.4f, 0.8f),
    ];

    /// <summary>Windows of the bakery, which are boarded up until somebody buys it.</summary>
    private static readonly (float X, float Y, float Size)[] s_BakeryLights = [(2.03f, -5.86f, 0.7f), (3.6f, -5.83f, 0.7f)];

    private static readonly Colour[] s_Colours =
        [Palette.Butter, Palette.Coral, new(0.55f, 0.95f, 0.9f), new(0.85f, 0.7f, 1), Palette.White];

    /// <summary>Template, whose origin is the middle of the picture.</summary>
    public SceneObject AddTo(BundleDraft bundle)
    {
        var made = SceneObject.Draft("story_fireworks");
        AddNight(bundle, made);
        AddLights(bundle, made);
        // The 18th single rocket rises at 0.6 + 17 * 0.38 = 7.06 s, before the finale starts at
        // 7.8 s. A 20th would rise at 7.82 s, in the midst of it.
        const int single = 18, last = 7;
        for (var i = 0; i < single; i++)
        {
            // Golden section: each is far from those before it.
            var across = 0.618f * i % 1;
            // For i = 2, across is 1.236 % 1 = 0.236, so x is 19 * 0.236 - 9.5 = -5.0, and y is
            // 2.6 + 2.6 * 0.76 = 4.6. The remainders keep x within -9.5 and 9.5, and y within 2.6
            // and 5.2.
            AddRocket(made, i, FirstRocket + i * 0.38f, new Vector2(19 * across - 9.5f, 2.6f + 2.6f * (0.38f * i % 1)), 1);
        }
        // Here last / 2 is the whole number 3, which centres the seven on x = 0, from -9.6 to 9.6.
        // The remainder is taken before the subtraction, so heights fall from 4.8 to 3.8 and jump
        // back to 4.75 at i = 5.
        for (var i = 0; i < last; i++)
            AddRocket(made, i, LastRocket - 0.8f + i * 0.1f, new Vector2(3.2f * (i - last / 2), 4.8f - 0.25f * i % 1.2f), 1.25f);
        return bundle.Add(made.Name, made);
    }

    /// <summary>One huge white paper, which darkens everything below it.</summary>
    private void AddNight(BundleDraft bundle, SceneObject root)
    {
        // Its sorting order of 20 is below the 21 that Add gives, so lights and sparks are drawn
        // over the darkness and not dimmed by it.
        var night = SceneObject.Draft("Night", root).AddComponent<ParticleEmitter>();
        night.Sprites = [build.Kit.SpriteOf("confetti")];
        (night.Bursts, night.Life, night.Speed, night.Size) = ([new Burst(0, 1)], Length, 0, 900);
        // What is light remains lighter than the rest.
        night.Material = bundle.Add("story_night", new Material { Blending = BlendMode.Multiply });
        night.ColourOverLife = WhileDark(new Colour(0.2f, 0.19f, 0.46f));
        (night.SortingLayer, night.SortingOrder) = (s_Air, 20);
    }

    /// <summary>Lights the lighthouse, the street lamps and some windows.</summary>
    private void AddLights(BundleDraft bundle, SceneObject root)
    {
        var material = bundle.Add("story_light", new Material { Blending = BlendMode.Add });
        AddLights(s_Lights, root, material);
        var bakery = SceneObject.Draft("Bakery", root).AddComponent<VenueOpenClosedSelector>();
        bakery.venueId = 11;
        bakery.openState = SceneObject.Draft("Open", bakery.SceneObject);
        bakery.openState.IsActive = false;
        // These lights hang below the open state, which starts inactive, so they stay hidden until
        // something activates it.
        AddLights(s_BakeryLights, bakery.openState, material);
    }

    private void AddLights((float X, float Y, float Size)[] lights, SceneObject root, Material material)
    {
        foreach (var (x, y, size) in lights)
        {
            // The drawing's origin is its upper left corner.
            var light = Add(root, new Vector2(x, y) + new Vector2(-1, 1) * size * 64 / Artwork.PixelsPerUnit, Palette.White);
            (light.Sprites, light.Material) = ([build.Kit.SpriteOf("glow")], material);
            (light.Bursts, light.Life, light.Speed, light.Size) = ([new Burst(0, 1)], Length, 0, size);
            // Replaces the spark colours set by Add, so that the lights come and go together with
            // the night.
            light.ColourOverLife = WhileDark(Palette.Butter);
        }
    }

    /// <summary>
    /// Keys are shares of a particle's life, so users must set Life to Length. The colour is then
    /// full at 0.09 * 11.5 = 1.0 s, just before the first burst at 1.2 s, and fades from 0.88 *
    /// 11.5 = 10.1 s.
    /// </summary>
    private static ColourRow WhileDark(Colour colour) => new(
        new ColourKey(0, colour.WithAlpha(0)), new ColourKey(0.09f, colour), new ColourKey(0.88f, colour),
        new ColourKey(1, colour.WithAlpha(0)));

    private void AddRocket(SceneObject root, int number, float start, Vector2 place, float size)
    {
        // Colours repeat after five rockets. The inner sparks take the entry two further on, which
        // differs from the outer one as long as the table has more than two entries.
        var colour = s_Colours[number % s_Colours.Length];
        // It appears above the roofs.
        const float height = 3.5f;
        // The tail starts 3.5 below the place and climbs at 3.5 / 0.6 = 5.8 per second, so it ends
        // where and when the sparks burst.
        var tail = Add(root, place - new Vector2(0, height), Palette.White);
        (tail.Bursts, tail.Life, tail.Opening) = ([new Burst(start, 1)], Rise, 0);
        (tail.Speed, tail.Size, tail.Sprites) = (height / Rise, 0.4f, [build.Kit.SpriteOf("gleam")]);
        var (outer, inner) = (Add(root, place, colour), Add(root, place, s_Colours[(number + 2) % s_Colours.Length]));
        // Outer sparks have nearly equal speeds and form a ring, which the slower, more varied
        // inner ones fill. The size scales speeds only: at 1.25, outer sparks fly at 3.1 to 3.75.
        outer.Bursts = [new Burst(start + Rise, 48)];
        (outer.Speed, outer.Life) = (new Spread(2.5f * size, 3 * size), new Spread(1.2f, 1.7f));
        inner.Bursts = [new Burst(start + Rise, 26)];
        (inner.Speed, inner.Life) = (new Spread(0.5f * size, 1.9f * size), new Spread(1, 1.5f));
        foreach (var sparks in (ParticleEmitter[])[outer, inner])
        {
            (sparks.Gravity, sparks.Size) = (0.9f, new Spread(1, 1.9f));
            (sparks.Angle, sparks.Spin) = (new Spread(0, 360), new Spread(-90, 90));
        }
    }

    private ParticleEmitter Add(SceneObject root, Vector2 place, Colour colour)
    {
        var owner = SceneObject.Draft("Sparks", root);
        owner.Transform.LocalPosition = new Vector3(place, 0);
        var sparks = owner.AddComponent<ParticleEmitter>();
        (sparks.Sprites, sparks.Duration) = ([build.Art("town").SpriteOf("sparkle-2")], Length);
        sparks.ColourOverLife = new ColourRow(
            new ColourKey(0, Palette.White), new ColourKey(0.2f, colour), new ColourKey(0.7f, colour),
            new ColourKey(1, colour.WithAlpha(0)));
        (sparks.SortingLayer, sparks.SortingOrder) = (s_Air, 21);
        return sparks;
    }
}
