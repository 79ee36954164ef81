using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Canvas of a screen, with a registry of its elements.</summary>
public class OrbanitCanvas : Component
{
    public const CanvasMode OrbanitCanvasCanvasRenderMode = CanvasMode.Camera;
    public const string OrbanitCanvasWorldCameraName = "MainCamera";
    public const string OrbanitCanvasSortingLayerName = "UI";
    public const int OrbanitCanvasSortingOrder = 0;

    [Authored] internal Vector2 OrbanitCanvasReferenceResolution = new(1000, 750);

    /// <summary>The last of several elements with the same name is used.</summary>
    [Authored] internal CanvasElement[] m_Elements = [];

    /// <param name="onPushDone">Called with whether the screen is open, and its canvas.</param>
    public static void Push(AssetPath scenePath, Action<bool, OrbanitCanvas?>? onPushDone) =>
        SceneManager.Instance.PushScene(
            scenePath,
            scene =>
            {
                var canvas = scene.Find<OrbanitCanvas>(withInactive: true);
                InvokeUtils.ProtectedInvoke(onPushDone, canvas != null, canvas);
            },
            _ => InvokeUtils.ProtectedInvoke(onPushDone, false, null));

    public SceneObject? GetCanvasElement(string elementId) =>
        m_Elements.LastOrDefault(element => element.m_Id == elementId)?.m_ElementObj;

    /// <summary>Applies the standard settings of screens to the canvas. Used when editing a scene.</summary>
    public virtual void SetUpCommonComponentProperties()
    {
        var canvas = GetComponent<Canvas>();
        if (canvas == null)
            return;
        canvas.Mode = OrbanitCanvasCanvasRenderMode;
        canvas.SortingLayer = SortingLayer.Named(OrbanitCanvasSortingLayerName);
        canvas.SortingOrder = OrbanitCanvasSortingOrder;
        canvas.ReferenceSize = OrbanitCanvasReferenceResolution;
        // A scene that is being edited has no cameras yet.
        var holder = SceneObject.Scene is null ? null : Runtime.Scenes.FindObject(OrbanitCanvasWorldCameraName);
        var camera = holder == null ? null : holder.GetComponent<Camera>();
        if (camera != null)
            canvas.Camera = camera;
    }

    public sealed class CanvasElement
    {
        public string m_Id = "";
        public SceneObject? m_ElementObj;
    }
}
