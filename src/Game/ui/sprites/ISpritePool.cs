/*
 * Looks up a sprite by the names of its bundle and itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public interface ISpritePool
{
    Sprite? GetSprite(string bundleName, string spriteName);
}
