/*
 * Holds a list of sprites as a data asset.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SpriteArray : DataAsset
{
    public Sprite[] m_Sprites = [];
}
