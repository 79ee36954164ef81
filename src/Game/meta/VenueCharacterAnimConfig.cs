using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Characters who greet the player in the windows of venues and events.</summary>
public sealed class VenueCharacterAnimConfig : DataAsset
{
    [Authored] internal List<CharacterAnimConfig> m_Configs = [];

    /// <param name="id">Id of the venue or event.</param>
    public CharacterAnimConfig? GetConfigForId(int id) => m_Configs.Find(config => config.id == id);

    public sealed class CharacterAnimConfig
    {
        public int id;
        public int characterId;
        public string animationLabel = "";
        public int offsetX;
        public int offsetY;

        /// <summary>Below 1 for the skin currently worn.</summary>
        public int skinIdOverride = 19;

        public string customBackgroundAssetBundle = "";
        public string customBackgroundAssetName = "";
    }
}
