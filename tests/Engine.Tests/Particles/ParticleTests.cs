/*
 * Checks particle emitters by counting particles after a set number of frames, by their places and
 * by a rendered picture. A Step is a thirtieth of a second here, so a rate of 30 makes one
 * particle per Step. Add sets an emitter up while its object is inactive and then switches it on,
 * so that playing begins with the finished settings. Ended is counted in m_Ends for the emitters
 * that Add makes.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class ParticleTests : PictureTest
{
    /// <summary>
    /// Starts at 0 in each test, because xUnit creates a new instance of the class for each one.
    /// </summary>
    private int m_Ends;

    [Fact]
    public void A_play_sends_out_its_rounds_and_ends_with_the_last_particle()
    {
        var emitter = Add(e =>
        {
            (e.StartsByItself, e.Duration, e.Rate, e.Life) = (false, 0.5f, 30, 0.2f);
            e.Bursts = [new Burst(0.3f, 10)];
        });
        Step(5);
        Assert.Equal((0, false), (emitter.Count, emitter.IsPlaying));

        emitter.Play();
        Step(6);
        // A life of 0.2 seconds is six frames, so from here on the steady rate keeps six particles
        // alive.
        Assert.Equal(6, emitter.Count);
        Step(4);
        // The burst at 0.3 seconds falls into the tenth frame: 6 + 10 = 16.
        Assert.Equal(16, emitter.Count);
        emitter.Pause();
        Step(30);
        Assert.Equal((16, false, true), (emitter.Count, emitter.IsPlaying, emitter.IsRunning));

        emitter.Play();
        Step(10);
        // The round lasts 15 frames. The last particle comes in frame 15 and is alive up to frame
        // 20, so it is the only one left, and the end is reported in frame 21.
        Assert.Equal((1, 0), (emitter.Count, m_Ends));
        Step();
        Assert.Equal((0, 1, false), (emitter.Count, m_Ends, emitter.IsRunning));

        emitter.Loops = true;
        emitter.Play();
        Step(60);
        // Sixty frames are four rounds. The last burst came in frame 55 and is just still alive,
        // and a loop reports no end between rounds.
        Assert.Equal((16, 1), (emitter.Count, m_Ends));
        emitter.Stop();
        Step(3);
        // Those made in frames 58 to 60 are left; the burst and the older ones are gone.
        Assert.Equal(3, emitter.Count);
        emitter.Clear();
        Step();
        Assert.Equal(2, m_Ends);
    }

    [Fact]
    public void What_is_done_to_an_emitter_is_done_to_those_below()
    {
        var upper = Add(e => (e.Loops, e.Rate, e.End) = (true, 30, EmitterEnd.SwitchOff));
        // This one is added to a live object and plays at once, but its settings are in place
        // before the first Step.
        var lower = SceneObject.Create("Below", upper.SceneObject).AddComponent<ParticleEmitter>();
        (lower.Loops, lower.Rate) = (true, 30);
        Step(10);

        upper.Clear(withBelow: false);
        Assert.Equal((0, 10), (upper.Count, lower.Count));
        // Both calls reach lower as well. Otherwise it would not start again from nothing and show
        // exactly 3 below.
        upper.Stop();
        upper.Clear();
        Step();

        Assert.False(upper.SceneObject.IsActive);
        upper.SceneObject.IsActive = true;
        Step(3);
        Assert.Equal((3, 3), (upper.Count, lower.Count));
    }

    [Fact]
    public void Particles_in_the_space_of_their_emitter_go_with_it_and_it_ends_with_them()
    {
        var emitter = Add(e => (e.IsInWorld, e.Speed, e.Rate, e.End) = (false, 0, 30, EmitterEnd.Destroy));
        Step(3);
        emitter.Emits = false;
        emitter.Transform.Position = new Vector3(3, 4, 0);
        Step(3);
        // PlaceOf gives world places. With a speed of 0 the particles sit on the emitter and so
        // follow it exactly.
        Assert.Equal((3, new Vector3(3, 4, 0)), (emitter.Count, emitter.PlaceOf(0)));
        Step(60);
        Assert.True(emitter == null);
    }

    /// <summary>
    /// The circle takes its diameter from the width of ShapeSize and ignores the height; the line
    /// uses the width only.
    /// </summary>
    [Theory]
    [InlineData(EmitterShape.Point, 0, 0)]
    [InlineData(EmitterShape.Circle, 4, 4)]
    [InlineData(EmitterShape.Box, 4, 2)]
    [InlineData(EmitterShape.Line, 4, 0)]
    public void A_burst_fills_the_shape_even_in_a_round_without_length(EmitterShape shape, float width, float height)
    {
        var emitter = Add(e =>
        {
            (e.Shape, e.ShapeSize, e.Duration, e.Speed, e.MostParticles) = (shape, new Vector2(4, 2), 0, 0, 300);
            e.Bursts = [new Burst(0, 200)];
        });
        emitter.Transform.Position = new Vector3(10, 20, 0);
        Step(2);
        Assert.Equal(200, emitter.Count);

        var places = Enumerable.Range(0, emitter.Count).Select(emitter.PlaceOf).ToArray();
        var (min, max) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        // Random places seldom touch the very edge, so a tenth of the size may be missing, but
        // nothing may lie outside.
        Assert.InRange(max.X - min.X, width * 0.9f, width);
        Assert.InRange(max.Y - min.Y, height * 0.9f, height);
        Assert.True(Vector3.Distance(new Vector3(10, 20, 0), (min + max) / 2) < 0.2f);
        emitter.Emit(200);
        // Emit works without a Step and stops at MostParticles: only 100 of the 200 find room.
        Assert.Equal(300, emitter.Count);
    }

    [OffscreenFact]
    public void Particles_fly_turn_and_colour_and_stay_behind_in_the_world()
    {
        var texture = Texture(2, 1, Colour.White, Colour.Black);
        var emitter = Add(e =>
        {
            (e.Life, e.Direction, e.Opening, e.Speed, e.Gravity, e.Spin) = (2, 0, 0, 1, 1, 90);
            e.Bursts = [new Burst(0, 1)];
            e.Sprites = [new Sprite(texture, new Rect(0, 0, 2, 1), new Vector2(1, 0.5f), pixelsPerUnit: 2)];
            e.ColourOverLife = new ColourRow(
                new ColourKey(0, new Colour(1, 0, 0)), new ColourKey(1, new Colour(0, 0, 1)));
        });
        Step(2);
        // The particle is already out and flies in the world, so moving the emitter must not move
        // it.
        emitter.Transform.Position = new Vector3(-1, 0, 0);
        Step(29);

        // After one second it is one unit to the right and half a unit down, and rotated by 90 degrees: white is at the
        // bottom.
        Assert.True(Vector3.Distance(new Vector3(1, -0.5f, 0), emitter.PlaceOf(0)) < 0.01f);
        // Halfway through its life of 2 seconds the colour is halfway from red to blue, #800080.
        // It multiplies the texture, so the black half stays black.
        AssertPicture("#800080 at 303,62; #000000 at 303,125; #000000 at 200,150");
    }

    [Fact]
    public void Flying_makes_no_garbage()
    {
        Add(e =>
        {
            (e.Loops, e.Rate) = (true, 100);
            // Both courses over life are set so that working them out is part of the frames
            // checked.
            e.SizeOverLife = new Curve(new CurveKey(0, 1), new CurveKey(1, 0));
            e.ColourOverLife = new ColourRow(new ColourKey(0, Colour.White), new ColourKey(1, Colour.Clear));
        });
        AssertQuietFrames();
    }

    private ParticleEmitter Add(Action<ParticleEmitter> author)
    {
        var place = SceneObject.Create("Emitter");
        place.IsActive = false;
        var emitter = place.AddComponent<ParticleEmitter>();
        author(emitter);
        emitter.Ended += _ => m_Ends++;
        place.IsActive = true;
        return emitter;
    }
}
