using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tints the whole town except for certain objects.</summary>
public sealed class EntireSceneTinter : Component
{
    /// <summary>Tile map used for tiles that are being animated.</summary>
    private const string FreeTiles = "__animmap";

    private const float MinFadeTime = 0.00001f;

    private readonly List<(Renderer Renderer, Colour Own)> m_Tinted = [];

    /// <summary>Tile maps with the cells that keep their colour.</summary>
    private readonly Dictionary<TileMap, HashSet<TileCell>> m_NonTintedTiles = [];

    /// <summary>Its background colour is the open sea.</summary>
    private Camera? m_Camera;
    private Colour? m_Background;

    private Colour m_TintColour = Colour.White;
    private float m_FadeInTime;
    private float m_FadeInPercent;
    private bool m_FadesOut;
    private bool m_IsInitialised;

    /// <returns>Also true if the object is itself one of the parents.</returns>
    public static bool IsChildOf(SceneObject t, IReadOnlyList<SceneObject>? parents) =>
        parents is not null && parents.Any(t.IsSelfOrBelow);

    /// <param name="tintColor">Final colour by which everything is multiplied.</param>
    /// <param name="exceptRoots">Objects that, like their descendants, keep their colour.</param>
    /// <param name="fadeInTime">Seconds, for fading both in and out.</param>
    public void Init(Colour tintColor, IReadOnlyList<SceneObject> exceptRoots, float fadeInTime)
    {
        if (m_IsInitialised)
        {
            DebugUtils.LogError("already initted!");
            return;
        }
        (m_IsInitialised, m_TintColour, m_FadeInTime) = (true, tintColor, fadeInTime);
        m_Camera = Runtime.Drawing.MainCamera;
        m_Background = m_Camera == null ? null : m_Camera.Background;
        m_Tinted.AddRange(Runtime.Scenes.FindAll<Renderer>()
            .Where(renderer => renderer.HasColour() && IsTinted(renderer, exceptRoots))
            .Select(static renderer => (renderer, renderer.GetColour())));
        foreach (var tiles in Runtime.Scenes.FindAll<TileMap>().Where(static tiles => tiles.SceneObject.Name != FreeTiles))
            m_NonTintedTiles.Add(tiles, []);
        foreach (var group in exceptRoots.SelectMany(static root => root.FindAllBelow<TileGroup>(withInactive: true)))
            ExceptTiles(group);
        if (fadeInTime <= 0)
            UpdateTint(1);
    }

    /// <summary>Sets the colour, which applies from the next frame.</summary>
    public void SetTintColor(Colour color) => m_TintColour = color;

    /// <param name="percent">From 0 to 1.</param>
    public void UpdateTint(float percent)
    {
        var share = Math.Clamp(percent, 0, 1);
        var tint = Colour.Mix(Colour.White, m_TintColour, share);
        if (m_Camera != null)
            m_Camera.Background = m_Background * tint;
        // Only the colour is set, since something else may be changing the opacity.
        foreach (var (renderer, own) in m_Tinted.Where(static entry => entry.Renderer != null))
            renderer.SetColour((own * tint).WithAlpha(renderer.GetColour().A));
        foreach (var (tiles, kept) in m_NonTintedTiles.Where(static entry => entry.Key != null))
        {
            if (kept.Count == 0)
                tiles.Colour = tint;
            else
                TintCells(tiles, kept, tint);
        }
    }

    public void FadeOutAndDestroy() => m_FadesOut = true;

    /// <summary>Restores all colours at once.</summary>
    public void StopAndDestroy()
    {
        UpdateTint(0);
        IsEnabled = false;
        SceneObject.Destroy();
    }

    protected override void Frame()
    {
        var step = Runtime.Clock.FrameTime / Math.Max(m_FadeInTime, MinFadeTime);
        m_FadeInPercent = Math.Clamp(m_FadeInPercent + (m_FadesOut ? -step : step), 0, 1);
        if (m_FadesOut && m_FadeInPercent <= 0)
            StopAndDestroy();
        else
            UpdateTint(m_FadeInPercent);
    }

    private static bool IsTinted(Component part, IReadOnlyList<SceneObject> exceptRoots) =>
        !IsChildOf(part.SceneObject, exceptRoots) || part.GetComponent<MapIgnoreForSelectUIHighlight>() != null;

    private static void TintCells(TileMap tiles, HashSet<TileCell> kept, Colour tint)
    {
        var (from, to) = tiles.CellBounds;
        for (var x = from.X; x < to.X; x++)
        {
            for (var y = from.Y; y < to.Y; y++)
            {
                var cell = new TileCell(x, y);
                if (kept.Contains(cell))
                    continue;
                tiles.LockColour(cell, isLocked: false);
                tiles.SetColour(cell, tint);
            }
        }
    }

    private void ExceptTiles(TileGroup group)
    {
        if (group.GetComponent<MapIgnoreForSelectUIHighlight>() != null)
            return;
        if (group.tilemap == null)
            DebugUtils.LogError("Tilegroup doesn't have a tilemap: " + SceneObject.Name);
        else if (m_NonTintedTiles.TryGetValue(group.tilemap, out var kept))
            kept.UnionWith(group.tileData.SelectMany(static data => data.Cells));
    }
}
