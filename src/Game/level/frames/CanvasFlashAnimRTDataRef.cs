using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Named reference to a frame animation for canvases.</summary>
public sealed class CanvasFlashAnimRTDataRef : DataAsset
{
    public string objectName = "New CanvasFlashAnimRTDataRef";
    public CanvasFlashAnimRTData? data;
}
