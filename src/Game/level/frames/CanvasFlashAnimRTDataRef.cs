using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A frame animation for canvases under a name of its own.</summary>
public sealed class CanvasFlashAnimRTDataRef : DataAsset
{
    public string objectName = "New CanvasFlashAnimRTDataRef";
    public CanvasFlashAnimRTData? data;
}
