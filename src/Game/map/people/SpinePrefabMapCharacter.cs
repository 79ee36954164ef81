/*
 * Supplies the template that a town character is built from. An authored template is handed over
 * at once, within the call to LoadSpinePrefab. Otherwise a delayed callback takes the idle
 * animation from the status rule, if it names one, and then loads the named asset from its bundle.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Character in town with a fixed look.</summary>
public sealed class SpinePrefabMapCharacter : SpineMapCharacter
{
    /// <summary>Null to load the template from the bundle.</summary>
    [Authored] internal SceneObject? spineCharacterPrefab;

    [Authored] internal string assetBundle = "";
    [Authored] internal string assetName = "";

    public SpineStatusOverrideRule? GetStatusOveride()
    {
        var status = GetComponent<SpineStatusOverride>();
        return status == null ? null : status.GetOverrideStatus();
    }

    protected override void LoadSpinePrefab(Action<SceneObject?> onComplete)
    {
        if (spineCharacterPrefab != null)
        {
            onComplete(spineCharacterPrefab);
            return;
        }
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            // The component can be gone by the time the callback runs; onComplete is then not
            // called.
            if (this == null)
                return;
            if (assetBundle.Length == 0 || assetName.Length == 0)
            {
                onComplete(null);
                return;
            }
            if (GetStatusOveride() is { defaultAnimation: { Length: > 0 } animation })
                animIdle = animation;
            DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
                new AssetPath(assetBundle, assetName), (_, template) => onComplete(template));
        });
    }
}
