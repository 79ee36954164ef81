/*
 * Shows the mesh at the index of the current frame with the data's world material, or no mesh if
 * the index has none.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays a frame in the world.</summary>
public sealed class FlashAnimRenderer : AFlashAnimRenderer<FlashAnimRTData, MeshRenderer>
{
    public MeshRenderer? MeshRenderer => FindDrawer();

    protected override string DrawerName => "Mesh Renderer";

    /// <summary>
    /// Until a drawer is found, a call also asks for the material and mesh to be set, while later
    /// calls follow forceUpdate.
    /// </summary>
    public override void Init(bool forceUpdate) => base.Init(forceUpdate || !HasRenderer);

    public override void UpdateMesh()
    {
        if (Drawer != null)
            Drawer.Mesh = GetMesh(CurrentFrame);
    }

    /// <summary>Returns null for an index out of range.</summary>
    public Mesh? GetMesh(int meshIndex) => Data == null ? null : Data.Meshes.ElementAtOrDefault(meshIndex);

    protected override void Started() => Init(forceUpdate: false);

    protected override Material? MaterialOf(FlashAnimRTData data) => data.WorldMaterial;

    protected override void Apply(Material? material) => Drawer!.Material = material;
}
