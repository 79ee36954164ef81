using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets fingers reach the canvas of its object: while the scene is on top, nobody blocks the canvas, and a tutorial
/// that runs allows it.
/// </summary>
public sealed class UIRaycaster : CanvasRayCaster
{
    /// <summary>What a tutorial itself shows can always be tapped, and all layers above it.</summary>
    private static readonly int s_AlwaysAllowTapMinLayer = ObjectLayers.Named("Tutorial");

    private const string AlwaysAllowedPrefix = "__AlwaysAllowTaps_";

    private int m_Disablers;

    /// <summary>Blocks the canvas until <see cref="PopDisable"/> has been called as often.</summary>
    public void PushDisable() => m_Disablers++;

    public void PopDisable() => m_Disablers--;

    protected override void Cast(PointerEvent pointer, List<RayHit> hits)
    {
        if (m_Disablers > 0 || !SceneManager.Instance.TakesTaps(SceneObject.Scene))
            return;
        base.Cast(pointer, hits);
        hits.RemoveAll(static hit => !AllowsTap(hit.Target));
    }

    private static bool AllowsTap(SceneObject target) =>
        target.Layer >= s_AlwaysAllowTapMinLayer
        || target.Name.StartsWith(AlwaysAllowedPrefix, StringComparison.Ordinal)
        || TutorialManager.Instance.AllowsTap(target.Name);
}
