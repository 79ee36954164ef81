using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Displays a frame on a canvas. Authored content stays until the frame, the data or the material changes.
/// </summary>
public sealed class CanvasFlashAnimRenderer : AFlashAnimRenderer<CanvasFlashAnimRTData, CanvasMesh>
{
    public CanvasMesh? CanvasMesh => FindDrawer();

    protected override string DrawerName => "Canvas Mesh";

    public override void UpdateMesh()
    {
        if (Drawer != null)
            Drawer.Mesh = Data == null ? null : Data.Meshes.ElementAtOrDefault(CurrentFrame);
    }

    protected override Material? MaterialOf(CanvasFlashAnimRTData data) => data.UIMaterial;

    protected override void Apply(Material? material) => Drawer!.Material = material;
}
