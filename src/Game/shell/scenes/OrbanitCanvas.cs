using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The canvas of a screen, whose parts others can ask for.</summary>
public class OrbanitCanvas : Component
{
    public const CanvasMode OrbanitCanvasCanvasRenderMode = CanvasMode.Camera;
    public const string OrbanitCanvasWorldCameraName = "MainCamera";
    public const string OrbanitCanvasSortingLayerName = "UI";
    public const int OrbanitCanvasSortingOrder = 0;

    [Authored] internal Vector2 OrbanitCanvasReferenceResolution = new(1000, 750);

    /// <summary>Of two with one name the later one counts.</summary>
    [Authored] internal CanvasElement[] m_Elements = [];

    /// <param name="onPushDone">Whether the screen is up, and its canvas.</param>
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

    /// <summary>Sets the canvas of its object up as all screens have it. For those who write a scene.</summary>
    public virtual void SetUpCommonComponentProperties()
    {
        var canvas = GetComponent<Canvas>();
        if (canvas == null)
            return;
        canvas.Mode = OrbanitCanvasCanvasRenderMode;
        canvas.SortingLayer = SortingLayer.Named(OrbanitCanvasSortingLayerName);
        canvas.SortingOrder = OrbanitCanvasSortingOrder;
        canvas.ReferenceSize = OrbanitCanvasReferenceResolution;
        // What is still being written has no cameras around it yet.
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
