/*
 * Holds plain authored data without logic: characters, each with its nested list of skins, where
 * the character object and the skin prefab may be null and must be checked before use.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Characters and skins available for previews when authoring the town.</summary>
public sealed class EditorCharacterPreviewPrefabs : DataAsset
{
    public CharacterInfo[] characters = [];

    public sealed class CharacterInfo
    {
        public string name = "";
        public int id;
        public string characterLookup = "";
        public MapCharacter? mapCharacter;
        public SkinInfo[] skins = [];
    }

    public sealed class SkinInfo
    {
        public int id;
        public string skinLookup = "";
        public SceneObject? prefab;
    }
}
