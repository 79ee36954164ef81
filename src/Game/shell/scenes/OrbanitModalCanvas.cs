using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The canvas of a screen that lies on top of others, and looks for their camera.</summary>
public sealed class OrbanitModalCanvas : OrbanitCanvas
{
    public const string OrbanitCameraSetterSortingLayerName = "UI";
    public const string OrbanitCameraSetterCameraName = "MainCamera";

    /// <summary>Null for a canvas that lies over all cameras.</summary>
    public Camera? GetScreenSpaceCamera()
    {
        var canvas = GetComponent<Canvas>();
        return canvas == null ? null : canvas.Camera;
    }

    public override void SetUpCommonComponentProperties()
    {
        base.SetUpCommonComponentProperties();
        var setter = GetComponent<ScreenSpaceCanvasCameraSetter>();
        if (setter == null)
            return;
        setter.m_SortingLayer = OrbanitCameraSetterSortingLayerName;
        setter.m_CameraName = OrbanitCameraSetterCameraName;
    }
}
