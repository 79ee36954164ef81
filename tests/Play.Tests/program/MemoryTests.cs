/*
 * Enters and leaves a diner twice and checks that its bundles are unloaded and its textures
 * collected each time. The second visit also proves that the pictures can be loaded again after
 * they were given up.
 */
using System.Runtime.CompilerServices;
using Marrowick.Engine;

namespace Marrowick.Play.Tests;

public sealed class MemoryTests : PlayTest
{
    private static readonly string[] s_Bundles = ["bundle_venue_1_scene", "bundle_venue_1_fue_art"];

    [Fact]
    public void The_diner_gives_back_its_pictures_when_the_player_leaves_it_and_has_them_again_later()
    {
        Run.StartInTown();
        for (var visit = 0; visit < 2; visit++)
        {
            Run.EnterLevel(1);
            Run.BeginShift();
            Run.Wait(2);
            // Only weak references are kept, as ordinary ones would hold the textures in memory
            // and make the check below fail.
            var pictures = FindPictures();
            Assert.NotEmpty(pictures);

            Run.Press(Key.Escape);
            Run.Tap("Quit");
            Run.Tap("LevelQuitConfirm/Quit");
            Run.AwaitScene("Map");
            Run.Settle();
            // The bundles have to be gone before the collection, which can free only what nothing
            // refers to any more.
            Assert.All(s_Bundles, name => Assert.Null(Runtime.Bundles.Find(name)));
            GC.Collect();
            Assert.All(pictures, picture => Assert.False(picture.IsAlive));
        }
    }

    /// <summary>A separate method, so that no reference stays on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference[] FindPictures() =>
    [
        .. Runtime.Scenes.FindAll<SpriteRenderer>().Select(renderer => renderer.Sprite?.Texture).OfType<Texture>()
            .Distinct().Where(IsOfDiner).Select(texture => new WeakReference(texture)),
    ];

    /// <summary>
    /// A texture belongs to the diner if a bundle holds an atlas under the texture's name that
    /// contains this very texture. The bundles must be loaded at that time, so this works only
    /// inside the diner.
    /// </summary>
    private static bool IsOfDiner(Texture texture) => s_Bundles.Any(name =>
        Runtime.Bundles.Find(name)!.Load(texture.Name) is SpriteAtlas atlas && atlas.Textures.Contains(texture));
}
