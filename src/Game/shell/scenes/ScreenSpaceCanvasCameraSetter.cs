/*
 * Gives the canvas on this object its camera when created and again after each scene load, since a
 * load may replace the camera found before. The subscription lasts until the component is
 * destroyed, and an object without a canvas is left alone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Assigns its canvas to a camera, and updates it when a scene brings another camera.</summary>
public sealed class ScreenSpaceCanvasCameraSetter : Component
{
    private const string MainCamera = "MainCamera";

    /// <summary>Empty to keep that of the canvas.</summary>
    [Authored] internal string m_SortingLayer = "";
    [Authored] internal string m_CameraName = MainCamera;
    [Authored] internal bool m_ChangeCameraRenderMode = true;
    [Authored] internal CanvasMode m_CanvasRenderMode = CanvasMode.Camera;

    protected override void Created()
    {
        Runtime.Scenes.SceneLoaded += OnSceneLoaded;
        SetCamera();
    }

    protected override void Destroyed() => Runtime.Scenes.SceneLoaded -= OnSceneLoaded;

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode) => SetCamera();

    private void SetCamera()
    {
        var canvas = GetComponent<Canvas>();
        if (canvas == null)
            return;
        // The default name skips the search and takes the main camera. With another name, say
        // "UICamera", the object so named must hold the camera; if none is found, the main camera
        // serves.
        var holder = m_CameraName == MainCamera ? null : Runtime.Scenes.FindObject(m_CameraName);
        canvas.Camera = holder == null ? Runtime.Drawing.MainCamera : holder.GetComponent<Camera>();
        if (m_ChangeCameraRenderMode)
            canvas.Mode = m_CanvasRenderMode;
        if (m_SortingLayer.Length > 0)
            canvas.SortingLayer = SortingLayer.Named(m_SortingLayer);
    }
}
