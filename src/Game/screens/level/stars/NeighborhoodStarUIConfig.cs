using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>How stars look. Each list has a sprite for each id, from 1; outlines are those not earned.</summary>
public sealed class NeighborhoodStarUIConfig : DataAsset
{
    public Sprite[] m_NeighborhoodStarSprites = [];
    public Sprite[] m_NeighborhoodStar2Sprites = [];
    public Sprite[] m_NeighborhoodStar3Sprites = [];
    public Sprite[] m_NeighborhoodStarOutlineSprites = [];
    public Sprite[] m_NeighborhoodStarOutline2Sprites = [];
    public Sprite[] m_NeighborhoodStarOutline3Sprites = [];

    /// <summary>Which episode each id belongs to.</summary>
    public string[] m_EpisodeTagForStarIndex = [];

    public float m_StarSprite1Scale = 1;
    public float m_StarSprite2Scale = 1;
    public float m_StarSprite3Scale = 1;
    public float m_StarOutlineSpriteScale = 1;
    public float m_StarOutline2SpriteScale = 1;
    public float m_StarOutline3SpriteScale = 1;

    public Vector2 m_StarSprite1Offset;
    public Vector2 m_StarSprite2Offset;
    public Vector2 m_StarSprite3Offset;
    public Vector2 m_StarOutlineSpriteOffset;
    public Vector2 m_StarOutline2SpriteOffset;
    public Vector2 m_StarOutline3SpriteOffset;
    public Vector2 m_CurrencyOffsetLeft;
    public Vector2 m_CurrencyOffsetCenter;
    public Vector2 m_CurrencyOffsetRight;
    public Vector2 m_CheckMarkOffsetLeft;
    public Vector2 m_CheckMarkOffsetCenter;
    public Vector2 m_CheckMarkOffsetRight;
    public Vector2 m_VaultRewardOffsetLeft;
    public Vector2 m_VaultRewardOffsetCenter;
    public Vector2 m_VaultRewardOffsetRight;

    /// <summary>An id beyond the list gets the nearest sprite that there is; an empty list has none.</summary>
    public static Sprite? Pick(Sprite[] sprites, int spriteId) =>
        sprites.Length == 0 ? null : sprites[Math.Clamp(spriteId, 1, sprites.Length) - 1];
}
