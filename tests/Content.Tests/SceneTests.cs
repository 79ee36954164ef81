namespace Marrowick.Content.Tests;

public sealed class SceneTests : ContentTest
{
    [Fact]
    public void Every_scene_opens_and_runs_without_a_fault()
    {
        var scenes = Host.Bundles.BuiltIn.Scenes.ToArray();
        foreach (var scene in scenes)
        {
            Open(scene);
            Step(30);
        }
        Assert.NotEmpty(scenes);
    }
}
