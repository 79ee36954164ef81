/*
 * Fills two scrolling lists of 100 cells and steps through dish sprites on request. The lists call
 * back with a cell and its index, and the remainder repeats the paths when there are fewer than
 * 100.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows pictures that are loaded separately from bundles.</summary>
public sealed class GalleryPictures : Component
{
    private const int Count = 100;

    [Authored] internal WrappedScrollRect m_Badges;
    [Authored] internal AssetPath[] m_BadgePaths = [];
    [Authored] internal WrappedScrollRect m_Flags;

    /// <summary>Paths of whole textures.</summary>
    [Authored] internal AssetPath[] m_FlagPaths = [];

    [Authored] internal Image m_Dish;
    [Authored] internal SpriteArray m_Dishes;
    private int m_DishNumber;

    /// <summary>
    /// Raised before use: with 3 sprites the calls show 1, 2, 0.
    /// </summary>
    public void ShowNextDish() => m_Dish.Sprite = m_Dishes.m_Sprites[++m_DishNumber % m_Dishes.m_Sprites.Length];

    protected override void Started()
    {
        m_Badges.Initialize((cell, i) =>
            ((ImageTextReusableCell)cell).SetInfo(m_BadgePaths[i % m_BadgePaths.Length], $"{i + 1}"), null, Count);
        m_Flags.Initialize((cell, i) =>
            ((ImageReusableCell)cell).SetInfo(m_FlagPaths[i % m_FlagPaths.Length]), null, Count);
    }
}
