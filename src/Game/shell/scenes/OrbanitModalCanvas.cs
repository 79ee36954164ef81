/*
 * Extends the standard canvas setup to a ScreenSpaceCanvasCameraSetter on the same object, if
 * there is one.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Canvas of a screen above others, which uses their camera.</summary>
public sealed class OrbanitModalCanvas : OrbanitCanvas
{
    /// <summary>
    /// This name and the next equal those of the base class, so canvas and setter agree; change
    /// them together.
    /// </summary>
    public const string OrbanitCameraSetterSortingLayerName = "UI";
    public const string OrbanitCameraSetterCameraName = "MainCamera";

    /// <summary>Returns null for an overlay canvas.</summary>
    public Camera? GetScreenSpaceCamera()
    {
        var canvas = GetComponent<Canvas>();
        // Also null when the object has no canvas at all.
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
