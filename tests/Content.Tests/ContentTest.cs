/*
 * Opens the shipped bundles and then the files under server/assets in the constructor, so that a
 * derived test starts with them open.
 */
using Marrowick.Engine;
using Marrowick.Engine.Tests;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Base class of tests that use the game's shipped content.</summary>
public abstract class ContentTest : EngineTest
{
    protected ContentTest()
    {
        Host.Bundles.OpenAllShipped();
        foreach (var served in Directory.GetFiles(Path.Combine(Host.Folders.Shipped, "server", "assets")))
            Host.Bundles.OpenNow(served);
    }

    protected override HostOptions Options() => new() { Assemblies = [typeof(GameScenes).Assembly] };

    protected void Open(string scene)
    {
        // Steps the engine until the scene has loaded, so callers can use it as soon as this
        // returns.
        var loading = Host.Scenes.Load(scene)!;
        while (!loading.IsDone)
            Step();
    }
}
