/*
 * Fades sprites, skeletons, meshes and tiles below its object between a dark colour and their
 * normal one. Created collects them, leaving out objects marked with
 * MapIgnoreForSelectUIHighlight, and records the colours of sprites and skeletons. Frame then
 * turns the elapsed time into a share of brightness that Show applies to all of them. End it with
 * EndAndDelete, which restores full brightness before the component goes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pulses the brightness of everything below its object until stopped.</summary>
public sealed class PulseChildSpritesAndTiles : Component
{
    /// <summary>
    /// One pulse takes 1 / 1.5, or about 0.67 seconds.
    /// </summary>
    private const float PulsesPerSecond = 1.5f;

    private readonly List<(SpriteRenderer Sprite, Colour Own)> m_Sprites = [];
    private readonly List<(SkeletonRenderer Figure, Colour Own)> m_Figures = [];
    private readonly List<TileCell> m_ChildTiles = [];
    private List<MeshRenderer> m_ChildMeshRenderers = [];
    private TileMap? m_Tilemap;
    private float m_Lifetime;
    private Colour m_DarkColour = new(0.5f, 0.5f, 0.5f, 1);

    /// <param name="strength">1 for pulsing to black.</param>
    public void SetPulseStrength(float strength)
    {
        // A strength of 0.7 leaves 0.3 of white as the darkest colour. Values outside 0 to 1 are
        // clamped.
        var light = 1 - Math.Clamp(strength, 0, 1);
        m_DarkColour = new Colour(light, light, light, 1);
    }

    /// <summary>Includes renderers that were loaded late.</summary>
    public void RefreshChildMeshRenderers() =>
        m_ChildMeshRenderers = SceneObject.FindAllBelow<MeshRenderer>(withInactive: true)
            .FindAll(static mesh => mesh.Material != null && mesh.Material.Has(ShaderValue.Colour));

    public void EndAndDelete()
    {
        // Sprites and skeletons get their recorded colours back, while meshes and tiles become
        // white.
        Show(1);
        IsEnabled = false;
        Destroy();
    }

    protected override void Created()
    {
        m_Sprites.AddRange(FindPulsing<SpriteRenderer>().Select(static sprite => (sprite, sprite.Colour)));
        // Skeletons may also be reached through the components that set them up. Distinct is
        // needed because the same one can be found both ways, and it should be recorded once.
        var set = FindPulsing<SetSpineSkeleton>().Select(static set => set.targetSpineObject)
            .Concat(FindPulsing<SetSpineAnimation>().Select(static set => set.targetSpineObject))
            .OfType<SkeletonRenderer>();
        m_Figures.AddRange(FindPulsing<SkeletonRenderer>().Concat(set).Distinct()
            .Select(static figure => (figure, figure.Colour)));
        RefreshChildMeshRenderers();
        foreach (var tiles in FindPulsing<TileGroup>().Where(static tiles => tiles.tilemap != null))
        {
            m_Tilemap = tiles.tilemap;
            // Except leaves out cells that are already listed, so tile groups that overlap do not
            // colour a cell twice per frame.
            m_ChildTiles.AddRange(tiles.tileData.SelectMany(static data => data.Cells).Except(m_ChildTiles));
        }
    }

    protected override void Frame()
    {
        m_Lifetime += Runtime.Clock.FrameTime;
        // Maps the cosine from -1..1 to 0..1. The pulse starts at full brightness, is darkest
        // after a third of a second and is back after two thirds.
        Show(MathF.Cos(m_Lifetime * PulsesPerSecond * MathF.Tau) / 2 + 0.5f);
    }

    /// <summary>
    /// Blends red, green and blue only. A share of 0 gives the dark colour itself, and the opacity
    /// is taken from the caller.
    /// </summary>
    private static Colour Mix(Colour dark, Colour own, float share, float alpha) => new(
        float.Lerp(dark.R, own.R, share), float.Lerp(dark.G, own.G, share), float.Lerp(dark.B, own.B, share), alpha);

    private IEnumerable<T> FindPulsing<T>() where T : Component => SceneObject.FindAllBelow<T>(withInactive: true)
        .Where(static part => part.GetComponent<MapIgnoreForSelectUIHighlight>() == null);

    /// <param name="share">1 for the original brightness.</param>
    private void Show(float share)
    {
        // Only the colour is set, since something else may be changing the opacity.
        foreach (var (sprite, own) in m_Sprites.Where(static entry => entry.Sprite != null))
            sprite.Colour = Mix(m_DarkColour, own, share, sprite.Colour.A);
        foreach (var (figure, own) in m_Figures.Where(static entry => entry.Figure != null))
            figure.Colour = Mix(m_DarkColour, own, share, figure.Colour.A);
        var light = Mix(m_DarkColour, Colour.White, share, 1);
        foreach (var mesh in m_ChildMeshRenderers.Where(static mesh => mesh != null))
            mesh.OwnMaterial.Colour = light;
        if (m_Tilemap == null)
            return;
        foreach (var cell in m_ChildTiles)
        {
            m_Tilemap.LockColour(cell, isLocked: false);
            m_Tilemap.SetColour(cell, light);
        }
    }
}
