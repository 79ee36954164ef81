/*
 * Maps a skin to the one that CharacterSkinConfig returns for it.
 */
namespace Marrowick.Game;

public struct SkinOverride
{
    public int skinId;
    public int overrideSkinId;
}
