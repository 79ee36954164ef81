using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Camera for arrows and highlights. They are in the world but must be drawn over all windows, so this camera copies
/// the main one and its picture lies on the tutorial's canvas.
/// </summary>
public sealed class TutorialPointers : Component
{
    private const string Layer = "Tutorial";

    [Authored] internal Camera m_Camera;
    [Authored] internal RawImage m_Picture;

    private Texture? m_Texture;

    /// <summary>Returns an object's position as seen by the main camera, even for objects on a canvas.</summary>
    internal static Vector3 PlaceOf(SceneObject target)
    {
        var place = target.Transform as CanvasTransform;
        if (!Live.Exists(place))
            return target.Transform.Position;
        var middle = place.ToWorld(new Vector3(place.Rect.Min + place.Rect.Size / 2, 0));
        var canvas = target.FindAbove<Canvas>();
        var camera = Runtime.Drawing.MainCamera;
        return canvas == null || canvas.EventCamera != null || camera == null
            ? middle
            : camera.ScreenToWorld(middle with { Z = -camera.Transform.Position.Z });
    }

    /// <summary>In pixels.</summary>
    internal static Vector2 ScreenPointOf(SceneObject target)
    {
        var place = PlaceOf(target);
        var camera = Runtime.Drawing.MainCamera;
        var point = camera == null ? place : camera.WorldToScreen(place);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>Returns the object that the step names, or null.</summary>
    internal static SceneObject? FindTarget(IReadOnlyDictionary<string, string> stepParams)
    {
        var tutorials = TutorialManager.Instance;
        var name = StepParams.Text(stepParams, PlaceArrowAtEntityTutorialStepSystem.ArrowEntityParam);
        var target = StepParams.Flag(stepParams, PlaceArrowAtEntityTutorialStepSystem.ArrowPartialNameMatchParam) == true
            ? tutorials.GetRegisteredObjectByPartialName(name)
            : tutorials.GetRegisteredObjectByName(name);
        if (target == null && !string.IsNullOrEmpty(name))
            Log.Warning($"Tutorial {tutorials.ActiveTutorial}: no button or place is named '{name}'.");
        return target;
    }

    /// <param name="ownName">Parameter name used by steps that place both an arrow and a highlight.</param>
    internal static Vector2 OffsetIn(IReadOnlyDictionary<string, string> stepParams, string ownName)
    {
        const string common = PlaceArrowAtEntityTutorialStepSystem.ArrowPositionOffsetParam;
        return StepParams.Pair(
            stepParams, string.IsNullOrEmpty(StepParams.Text(stepParams, common)) ? ownName : common, Vector2.Zero);
    }

    /// <param name="onLoaded">Receives null when loading failed or the tutorial has ended.</param>
    internal static void Load(string template, Action<SceneObject?> onLoaded)
    {
        var tutorial = TutorialManager.Instance.ActiveTutorial;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            new AssetPath(TutorialConfigLoader.BundleName, template),
            (_, made) =>
            {
                if (made != null && tutorial != TutorialManager.Instance.ActiveTutorial)
                {
                    made.Destroy();
                    made = null;
                }
                onLoaded(made);
            },
            instantiateIfPrefab: true);
    }

    protected override void Started() => Follow();

    protected override void LateFrame() => Follow();

    protected override void Destroyed()
    {
        if (m_Texture != null)
            m_Texture.Destroy();
    }

    private void Follow()
    {
        var size = Runtime.Display.Size;
        if (m_Texture == null || (m_Texture.Width, m_Texture.Height) != size)
        {
            if (m_Texture != null)
                m_Texture.Destroy();
            m_Camera.Target = m_Picture.Texture = m_Texture = new Texture(size.Width, size.Height);
        }
        var main = Runtime.Drawing.MainCamera;
        if (main == null)
            return;
        var own = LayerMask.Of(Layer);
        main.Layers = new LayerMask(main.Layers.Bits & ~own.Bits);
        m_Camera.HalfHeight = main.HalfHeight;
        m_Camera.Transform.Position = main.Transform.Position;
    }
}
