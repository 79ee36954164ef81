using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>How things that play scenes now and then share their controllers.</remarks>
public sealed partial class MapCutsceneController
{
    /// <summary>One that rests; a new one when none does.</summary>
    /// <param name="controllers">Those that the owner has made.</param>
    /// <param name="most">Null is the answer when so many are busy; below 1 there is no limit.</param>
    /// <param name="rootName">
    /// With it each stands on an object of its own beside the owner's, which goes with its scene.
    /// </param>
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

    /// <param name="wanted">Its own values follow those that are given here.</param>
    internal void PlayCopyOf(MapCutsceneContainer wanted, params ReadOnlySpan<RuntimeBinding> bindings)
    {
        Clear();
        (autoPlay, loop) = (false, false);
        cutscene = new MapCutsceneContainer
        {
            cutscene = wanted.cutscene,
            cutsceneBundleName = wanted.cutsceneBundleName,
            cutsceneAssetName = wanted.cutsceneAssetName,
            // Scenes write into what they are given.
            runtimeBindings = [.. bindings, .. wanted.runtimeBindings.Select(
                static binding => new RuntimeBinding(binding.name, binding.value))],
        };
        Play();
    }
}
