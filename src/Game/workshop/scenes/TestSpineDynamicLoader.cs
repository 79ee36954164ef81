/*
 * Waits for the authored delay, builds an atlas from text, textures and a shader, builds skeleton
 * data on that atlas, and shows it on a new scene object with a looping animation. The order
 * matters: the skeleton data takes the atlas as input, and the figure gets its data before it is
 * initialised.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates a skeleton from separate files, some time after the scene has opened.</summary>
public sealed class TestSpineDynamicLoader : Component
{
    private const float Scale = 0.01f;

    [Authored] internal float spawnAfterSeconds = 2;
    [Authored] internal TextAsset skeletonDataFile = null!;
    [Authored] internal TextAsset atlasText = null!;
    [Authored] internal Shader shader;
    [Authored] internal Texture[] textures = [];

    protected override void Started() => StartRoutine(Spawn());

    private IEnumerator<Wait> Spawn()
    {
        yield return Wait.Seconds(spawnAfterSeconds);
        var atlas = SkeletonUtils.CreateAtlasAsset(atlasText.Text, textures, shader, initialize: true);
        var data = SkeletonUtils.CreateSkeletonDataAsset(skeletonDataFile, atlas, initialize: true, Scale);
        var figure = SceneObject.Create("Figure out of files", SceneObject).AddComponent<SkeletonAnimation>();
        figure.Data = data;
        figure.Initialise(overwrite: true);
        // Without an animation state, the figure stays but no animation is set.
        figure.State?.SetAnimation(0, "idle", loop: true);
    }
}
