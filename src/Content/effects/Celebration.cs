/*
 * Builds the particle scenes of a celebration, all from the confetti drawing, and stores each in a
 * bundle under its own name. AddTo pairs every name with a method that furnishes an empty root
 * object. Those methods create one emitter per colour or place through AddPaper, which rests on
 * AddEmitter for what the emitters have in common, and then set the motion of their pattern.
 * Emitters know nothing of each other: a sequence arises only from their burst times and
 * durations, which must therefore fit together.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Fireworks and confetti around the centre, for a won shift or over the town.</summary>
internal sealed class Celebration(Artwork kit)
{
    /// <summary>
    /// Each colour gets an emitter of its own, so another colour also adds particles to cannons and
    /// rain, and lengthens the round of rockets.
    /// </summary>
    private static readonly Colour[] s_Paper =
        [Palette.Butter, Palette.Coral, Palette.Lilac, Palette.Teal, Palette.White];

    /// <summary>Places, in the order in which they go off.</summary>
    private static readonly Vector2[] s_Fireworks = [new(-3.6f, 1.5f), new(3.4f, 1.1f), new(-1.4f, 0.4f), new(1.6f, 2)];

    public void AddTo(BundleDraft bundle)
    {
        Add(bundle, AssetInBundle.kBurstConfettiParticles.name!, AddCannons);
        Add(bundle, AssetInBundle.kLoopConfettiParticles.name!, AddRain);
        // In the colour of what the level counts. Pictures of it would look like earnings that nobody collects.
        Add(bundle, "loopFireworkCoins", root => AddFireworks(root, Palette.Butter));
        Add(bundle, "loopFireworkHearts", root => AddFireworks(root, Palette.Coral));
        Add(bundle, "loopFireworkCustomers", root => AddFireworks(root, Palette.Teal));
        Add(bundle, "burstFireworksplosionSparkle", AddRockets);
    }

    /// <summary>
    /// The name serves both the root object and its entry in the bundle.
    /// </summary>
    private static void Add(BundleDraft bundle, string name, Action<SceneObject> furnish)
    {
        var root = SceneObject.Draft(name);
        furnish(root);
        bundle.Add(name, root);
    }

    private void AddCannons(SceneObject root)
    {
        // The sign mirrors place and direction: -1 stands at x -5.8 and aims at 62 degrees, 1
        // stands at 5.8 and aims at 118.
        foreach (var side in (int[])[-1, 1])
        {
            foreach (var colour in s_Paper)
            {
                var paper = AddPaper(root, colour, new Vector2(side * 5.8f, -3.9f));
                // Twenty pieces per colour and side, so 200 in all with five colours.
                paper.Bursts = [new Burst(0, 12), new Burst(0.15f, 8)];
                (paper.Direction, paper.Opening) = (90 + side * 28, 18);
                (paper.Speed, paper.Gravity, paper.Life) = (new Spread(6, 12), 9, new Spread(1.6f, 2.4f));
            }
        }
    }

    private void AddRain(SceneObject root)
    {
        foreach (var colour in s_Paper)
        {
            // All colours fall from the same line, so the rain is as many times denser than the
            // rate below as there are colours.
            var paper = AddPaper(root, colour, new Vector2(0, 4.7f));
            (paper.Loops, paper.Rate) = (true, 6);
            (paper.Shape, paper.ShapeSize) = (EmitterShape.Line, new Vector2(18, 0));
            (paper.Direction, paper.Opening) = (-90, 20);
            (paper.Speed, paper.Gravity, paper.Life) = (new Spread(1.2f, 2.4f), 0.35f, new Spread(3.5f, 4.5f));
        }
    }

    private void AddFireworks(SceneObject root, Colour colour)
    {
        const float beat = 0.5f;
        foreach (var (i, place) in s_Fireworks.Index())
        {
            var sparks = AddPaper(root, colour, place);
            (sparks.Loops, sparks.Duration) = (true, beat * s_Fireworks.Length);
            // With four places the bursts come at 0, 0.5, 1 and 1.5 in a loop of 2. The first
            // place follows the last after one more beat, and equal durations keep the emitters in
            // step.
            sparks.Bursts = [new Burst(i * beat, 20)];
            (sparks.Speed, sparks.Gravity, sparks.Life) = (new Spread(1.4f, 3.2f), 2.6f, new Spread(0.75f, 0.95f));
        }
    }

    /// <summary>Adds rockets that go off one after the other, twice, each in its own colour.</summary>
    private void AddRockets(SceneObject root)
    {
        const float beat = 0.45f, radius = 1.5f;
        foreach (var (i, colour) in s_Paper.Index())
        {
            // In radians, close to the golden angle of 137.5 degrees, so successive rockets go off
            // far apart on the circle: at about 0, 138, 275, 53 and 190 degrees.
            var angle = 2.4f * i;
            var rocket = AddPaper(root, colour, radius * new Vector2(MathF.Cos(angle), MathF.Sin(angle)));
            var start = i * beat;
            rocket.Duration = 2 * s_Paper.Length * beat;
            // The second round begins when each colour has had its beat. The second colour bursts
            // at 0.45 and 2.7, the last at 1.8 and 4.05, within the duration of 4.5.
            rocket.Bursts = [new Burst(start, 26), new Burst(start + s_Paper.Length * beat, 26)];
            (rocket.Speed, rocket.Gravity, rocket.Life) = (new Spread(0.6f, 2.8f), 1.2f, new Spread(0.9f, 1.3f));
        }
    }

    private ParticleEmitter AddPaper(SceneObject root, Colour colour, Vector2 place)
    {
        var paper = AddEmitter(root, "confetti", place);
        paper.ColourOverLife = new ColourRow(new ColourKey(0, colour));
        (paper.Size, paper.Angle, paper.Spin) = (new Spread(1.1f, 1.7f), new Spread(0, 180), new Spread(-400, 400));
        return paper;
    }

    /// <summary>Particles grow from zero and shrink away.</summary>
    private ParticleEmitter AddEmitter(SceneObject root, string drawing, Vector2 place)
    {
        // Each emitter needs an object of its own to have its own place. Siblings share the
        // drawing's name, so they cannot be told apart by it.
        var owner = SceneObject.Draft(drawing, root);
        owner.Transform.LocalPosition = new Vector3(place, 0);
        var emitter = owner.AddComponent<ParticleEmitter>();
        emitter.Sprites = [kit.SpriteOf(drawing)];
        emitter.SortingLayer = SortingLayer.Named("Foreground");
        // Starts at a fifth of the size, is full from a tenth to three quarters of the life, and
        // ends at zero so that no piece disappears abruptly.
        emitter.SizeOverLife = new Curve(
            new CurveKey(0, 0.2f), new CurveKey(0.1f, 1), new CurveKey(0.75f, 1), new CurveKey(1, 0));
        return emitter;
    }
}
