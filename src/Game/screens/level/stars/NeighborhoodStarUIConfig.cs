using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Star sprites. Each list is indexed by id − 1; outlines are for stars not yet earned.</summary>
public sealed class NeighborhoodStarUIConfig : DataAsset
{
    public Sprite[] m_NeighborhoodStarSprites = [];
    public Sprite[] m_NeighborhoodStar2Sprites = [];
    public Sprite[] m_NeighborhoodStar3Sprites = [];
    public Sprite[] m_NeighborhoodStarOutlineSprites = [];
    public Sprite[] m_NeighborhoodStarOutline2Sprites = [];
    public Sprite[] m_NeighborhoodStarOutline3Sprites = [];

    /// <summary>Episode tag of each id.</summary>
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

    /// <summary>
    /// Returns the sprite for the id, or the nearest one if it is out of range. Null for an empty list.
    /// </summary>
    public static Sprite? Pick(Sprite[] sprites, int spriteId) =>
        sprites.Length == 0 ? null : sprites[Math.Clamp(spriteId, 1, sprites.Length) - 1];
}
