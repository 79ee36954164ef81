/*
 * Tests sprites whose atlas is delivered after they are already on show. One test goes through the
 * component in a real scene, the other asks the service directly and collects its replies.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class LateBindingTests : BundleTest
{
    [Fact]
    public void A_sprite_that_is_shown_already_gets_its_atlas_as_soon_as_that_can_be_had()
    {
        var mend = Damage("bundle_labels");
        ExpectError("bundle_labels cannot be opened");
        ExpectErrors("Failed to load bundle at");
        SceneObject.Create("application").AddComponent<SpriteAtlasLateBindingInitializer>();
        Host.Scenes.Load("Shelf");
        // At first the atlas is unknown, then it is unreadable.
        Step(20);
        Answer();
        Step(40);
        var label = Host.Scenes.Active!.Find<SpriteRenderer>()!;
        // The right edge tells whether the atlas is bound: the sprite is 4 pixels wide, which
        // gives 0.04 once it has its picture, and 0.01 until then.
        Assert.Equal(0.01f, label.Bounds.Max.X);

        mend();
        Step(20);
        Assert.Equal(0.04f, label.Bounds.Max.X);
    }

    [Fact]
    public void An_atlas_that_nobody_knows_is_answered_once()
    {
        ExpectError("Failed to load spriteAtlas with tag: hats bundle_name not found.");
        SpriteAtlasLateBindingService.Instance.StartService();
        Answer();
        var answers = new List<SpriteAtlas?>();
        // The error speaks of "hats", so the ending is cut off before the lookup. The 30 steps
        // leave time for a wrongful second reply.
        SpriteAtlasLateBindingService.Instance.RequestAtlas("hats.ld", answers.Add);
        Step(30);
        Assert.Equal([null], answers);
    }
}
