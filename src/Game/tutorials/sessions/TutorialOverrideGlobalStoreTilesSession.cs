/*
 * Swaps one store tile for a scripted one held by a tutorial step's entity. Replace compares the
 * names, copies the real end dates onto the scripted packages through UpdateStoreTile and hands
 * out the scripted tile. Tiles with other names pass through unchanged, as does every tile once
 * the entity is disabled or has lost its component.
 */
namespace Marrowick.Game;

/// <summary>Store tile that replaces one of the store's own during a tutorial.</summary>
public struct TutorialOverrideGlobalStoreTilesSession(TutorialEntity? step)
{
    private TutorialEntity? m_OverrideGlobalStoreTilesEntity = step;

    public readonly bool HasSession => m_OverrideGlobalStoreTilesEntity is not null;

    /// <summary>
    /// Evaluated on each access, because the entity may be destroyed while the session still refers
    /// to it. HasSession stays true in that case until ClearSession.
    /// </summary>
    private readonly OverrideGlobalStoreTilesTutorialStepComponent? Step =>
        m_OverrideGlobalStoreTilesEntity is { isEnabled: true, hasOverrideGlobalStoreTilesTutorialStep: true } step
            ? step.overrideGlobalStoreTilesTutorialStep
            : null;

    public readonly GlobalStoreTile? GetStoreTile() => Step?.storeTile;

    /// <summary>Makes the tile's packages expire with those of the real one.</summary>
    public readonly void UpdateStoreTile(GlobalStoreTile? realTile)
    {
        if (Step is not { storeTile: { packages.Length: > 0 } tile } || realTile is null)
            return;
        // Pairs the packages by index up to the shorter list: with three scripted and two real
        // packages, the third keeps its own end date.
        for (var i = 0; i < Math.Min(tile.packages.Length, realTile.packages.Length); i++)
            tile.packages[i] = tile.packages[i].WithEndDate(realTile.packages[i].endDate);
    }

    public readonly GlobalStoreTile Replace(GlobalStoreTile tile)
    {
        if (GetStoreTile() is not { } scripted || scripted.name != tile.name)
            return tile;
        UpdateStoreTile(tile);
        return scripted;
    }

    public void ClearSession() => m_OverrideGlobalStoreTilesEntity = null;
}
