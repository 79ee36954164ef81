/*
 * Plays the gallery scene of effects and checks that a coin burst, a frame animation and a sprite
 * fitted into a box do their work. The test is a timeline: a wait starts from the state that the
 * one before it left behind, so their order matters.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class GalleryEffectsTests : PlayTest
{
    private const string Scene = "GalleryEffects";

    [Fact]
    public void What_moves_by_itself_plays_in_order_fits_its_box_and_goes_when_it_is_over()
    {
        Run.StartInTown();
        SceneManager.Instance.ForceChangeScene(new AssetPath("bundle_gallery", Scene));
        Run.AwaitScene(Scene);
        // One burst has to be seen first; otherwise the later wait for none would also succeed if
        // the coins had not appeared.
        Run.Until(() => CountBursts() == 1, what: "coins out of a bundle");
        Picture("gallery-effects");
        var machine = Run.Host.Scenes.Find<FlashAnimSequencer>()!.GetComponent<FlashAnimController>()!;
        var renderer = machine.GetComponent<MeshRenderer>()!;
        Run.Until(() => machine.CurrentLabelName == "work");
        Run.Until(() => !renderer.IsEnabled);
        Run.Until(() => CountBursts() == 0, what: "the end of the coins");
        Assert.Equal("Greyscale", renderer.OwnMaterial.Shader.Name);

        var box = Run.Host.Scenes.Find<SimpleSpriteFitter>()!;
        var dish = box.m_RendererToFit;
        Assert.Equal(0.5f, box.Transform.LocalScale.X, 0.01f);
        // The longer side of the picture times its scale gives the size in the box, whichever way
        // the dish is stretched: a side of 3.2 needs a scale of 0.5.
        Assert.Equal(
            1.6f, Math.Max(dish.Sprite!.Size.X, dish.Sprite.Size.Y) * dish.Transform.LocalScale.X, 0.01f);
        Assert.NotEqual(1, Run.Host.Scenes.Find<HorizontalParticleSpeeder>()!.m_SpeedyParticle.SpeedFactor);

        int CountBursts() => Run.Host.Scenes.FindAll<DestroyWhenParticleSystemDone>().Count;
    }
}
