/*
 * Runs small view components in a scene and reads what they leave on transforms, emitters,
 * textures and shared drawing values. The tests build their objects, let frames pass with Step and
 * compare the result with numbers worked out by hand. Thirty frames make a second, as the times
 * below show. Where a component needs its fields before it starts, its object is drafted first,
 * filled and only then entered into the scene.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class EffectViewTests : GameTest
{
    [Fact]
    public void A_sprite_fits_into_its_box_around_the_middle()
    {
        var shown = SceneObject.Create("Sprite").AddComponent<SpriteRenderer>();
        shown.Sprite = MakeSprite(200, 100);
        shown.SceneObject.AddComponent<SimpleSpriteFitter>().m_RendererToFit = shown;
        Step(2);
        // At 100 pixels to a unit the sprite is 2 by 1, so a scale of 0.5 fits its width into 1.
        // It hangs from its corner and must move back by half of its new size, 0.5 and 0.25, to be
        // centred.
        Assert.Equal(
            (new Vector3(0.5f, 0.5f, 1), new Vector3(-0.5f, -0.25f, 0)),
            (shown.Transform.LocalScale, shown.Transform.LocalPosition));
    }

    [Fact]
    public void A_wide_screen_has_fast_particles_and_large_things()
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        (camera.SceneObject.Tag, camera.HalfHeight) = ("MainCamera", 5);
        var emitter = SceneObject.Create("Rain").AddComponent<ParticleEmitter>();
        // The design aspect is half of the camera's, whatever that is, so the expected speed
        // factor is 2 without a fixed screen size.
        var speeder = SceneObject.Draft("Speeder").AddComponent<HorizontalParticleSpeeder>();
        (speeder.m_SpeedyParticle, speeder.m_DesignAspectRatio) = (emitter, camera.Aspect / 2);
        speeder.SceneObject.Enter();
        var scaler = emitter.SceneObject.AddComponent<TransformScalerToMainCamera>();
        // The empty first entry must be passed over without keeping the next object from being
        // scaled.
        scaler.m_RootsToScale = [null, emitter.SceneObject];
        Step();

        Assert.Equal((2f, 4f / 3), (emitter.SpeedFactor, emitter.Transform.LocalScale.Y));
    }

    [Fact]
    public void A_swing_comes_back_and_leaves_the_other_axes_alone()
    {
        var swing = SceneObject.Create("Sign").AddComponent<PingPongRotation>();
        swing.zAxisConfig = new PingPongRotation.AxisConfig { enabled = true, minAngle = -20, maxAngle = 20, speed = 0.5f };
        // At speed 0.5 a sweep from one end to the other takes two seconds, or 60 frames, so each
        // stop falls on an end of the swing.
        foreach (var angle in new[] { 20f, -20, 20 })
        {
            Step(60);
            // Angles may come back as 340 instead of -20. The remainder by 360 maps both to -20.
            Assert.Equal(angle, MathF.IEEERemainder(swing.Transform.Angles.Z, 360), 0.1f);
        }
    }

    [Fact]
    public void An_object_goes_with_its_last_particle()
    {
        // Emission ends after 0.1 seconds but the particles live for a whole second. After 25
        // frames they are still there, and after 40 they are gone.
        var emitter = SceneObject.Create("Puff").AddComponent<ParticleEmitter>();
        (emitter.Duration, emitter.Bursts, emitter.Life) = (0.1f, [new Burst(0, 3)], 1);
        var puff = emitter.SceneObject;
        puff.AddComponent<DestroyWhenParticleSystemDone>();
        Step(25);
        Assert.True(puff != null);
        Step(15);
        // The local variable still holds a reference, so the comparison has to go through the
        // engine's own operator, which treats a destroyed object as null. Assert.Null would look
        // at the reference itself.
        Assert.True(puff == null);
    }

    [Fact]
    public void Particles_out_of_a_pool_go_back_by_themselves_and_only_once()
    {
        var path = new AssetPath("bundle_test", "puff");
        var template = SceneObject.Draft("Puff");
        // The emitter sits on a child of the template, so that the whole copy, and not just the
        // emitter's object, has to go back to the pool.
        var puff = SceneObject.Draft("Dust", template).AddComponent<ParticleEmitter>();
        (puff.Duration, puff.Bursts, puff.Life) = (0.1f, [new Burst(0, 3)], 0.2f);
        var pool = AssetPooler.Instance.Prefabs.SetCapacity(path, 0, 8, template, minLater: 0).Pool;
        var parent = SceneObject.Create("Table");

        var (first, second) = (ParticleUtils.WillPutWhenEnded(path, parent)!, ParticleUtils.WillPutWhenEnded(path)!);
        Assert.NotSame(first, second);
        // The first parent is the copy of the template, and the one above it is the table.
        Assert.Equal(parent, first.SceneObject.Parent!.Parent);
        Assert.Null(ParticleUtils.TryPlacePooledParticleAt(path, null, default));
        Step(15);
        Assert.Equal(2, pool.Count);
        // The emitter has already gone back by itself. Putting it back again must not store it
        // twice, or two later callers could get the same one.
        ParticleUtils.PutInPool(first);
        Assert.Equal(2, pool.Count);
    }

    [Fact]
    public void Bands_run_until_the_level_is_paused()
    {
        SceneObject.Create("Bands").AddComponent<VerticalScreenShader>().GlobalMaskVerticalSpeed = 0.5f;
        Step(60);
        // Two seconds at a speed of 0.5 give an offset of 1.
        Assert.Equal(1, Offset(), 0.05f);
        var reached = Offset();
        VerticalScreenShader.SetPausedAction(true);
        Step(10);
        Assert.Equal(reached, Offset());

        float Offset() => Host.Drawing.CommonValues["_GlobalMaskVerticalOffset"];
    }

    [Fact]
    public void Things_are_filmed_as_large_as_their_image_and_apart_from_each_other()
    {
        var (first, second) = (Film(MakeSprite(400, 200)), Film(null));
        Step();

        // The sprite is 4 units wide and its image 200, so it is enlarged 50 times. The camera
        // size is half of the image's height, 100.
        Assert.Equal(50, first.renderRoot!.Transform.LocalScale.X, 0.001f);
        Assert.Equal((100, first.targetImage!.Texture), (first.TargetCameraSize, first.Camera!.Target));
        Assert.Equal(Vector3.One, second.renderRoot!.Transform.LocalScale);
        // The stages stand far apart so that one camera does not film the other's things.
        Assert.Equal(2000, second.Transform.Position.X - first.Transform.Position.X);
        var film = first.targetImage.Texture;
        first.SceneObject.DestroyNow();
        Assert.True(film == null);
    }

    private static OffscreenRenderToTexture Film(Sprite? sprite)
    {
        var image = SceneObject.Create("Image", transform: new CanvasTransform { SizeDelta = new Vector2(200) });
        var film = SceneObject.Draft("Film").AddComponent<OffscreenRenderToTexture>();
        film.targetImage = image.AddComponent<RawImage>();
        film.renderRoot = SceneObject.Draft("Root", film.SceneObject);
        film.renderRoot.AddComponent<SpriteRenderer>().Sprite = sprite;
        // The image and the root must be in place before the object enters, since nothing sets the
        // component up afterwards.
        film.SceneObject.Enter();
        return film;
    }

    private static Sprite MakeSprite(int width, int height) =>
        new(new Texture(width, height), new Rect(0, 0, width, height), Vector2.Zero);
}
