using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Reuse of controllers by objects that play cutscenes now and then.</remarks>
public sealed partial class MapCutsceneController
{
    /// <summary>Returns an idle controller, or creates one.</summary>
    /// <param name="controllers">Controllers created so far by the owner.</param>
    /// <param name="most">Maximum number of controllers, above which null is returned; below 1 for no limit.</param>
    /// <param name="rootName">When set, each controller gets an object of its own beside the owner, in the same
    /// scene.</param>
    internal static MapCutsceneController? Borrow(
        List<MapCutsceneController> controllers, int most, SceneObject owner, string? rootName)
    {
        controllers.RemoveAll(static controller => controller == null);
        var resting = controllers.Find(static controller => !controller.isActive);
        if (resting != null)
            return resting;
        if (most > 0 && controllers.Count >= most)
            return null;
        var holder = owner;
        if (rootName is not null)
        {
            holder = SceneObject.Create(rootName + owner.Name);
            if (owner.Scene is { } scene)
                Runtime.Scenes.Move(holder, scene);
        }
        var made = holder.AddComponent<MapCutsceneController>();
        made.deleteWhenFinished = rootName is not null;
        controllers.Add(made);
        return made;
    }

    /// <param name="wanted">Cutscene to play. Its own bindings come after the given ones.</param>
    internal void PlayCopyOf(MapCutsceneContainer wanted, params ReadOnlySpan<RuntimeBinding> bindings)
    {
        Clear();
        (autoPlay, loop) = (false, false);
        cutscene = new MapCutsceneContainer
        {
            cutscene = wanted.cutscene,
            cutsceneBundleName = wanted.cutsceneBundleName,
            cutsceneAssetName = wanted.cutsceneAssetName,
            // Copied, because cutscenes write to their bindings.
            runtimeBindings = [.. bindings, .. wanted.runtimeBindings.Select(
                static binding => new RuntimeBinding(binding.name, binding.value))],
        };
        Play();
    }
}
