using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who greets the player in the window of a venue or event, and how.</summary>
public sealed class VenueCharacterAnimConfig : DataAsset
{
    [Authored] internal List<CharacterAnimConfig> m_Configs = [];

    /// <param name="id">Of the venue or event.</param>
    public CharacterAnimConfig? GetConfigForId(int id) => m_Configs.Find(config => config.id == id);

    public sealed class CharacterAnimConfig
    {
        public int id;
        public int characterId;
        public string animationLabel = "";
        public int offsetX;
        public int offsetY;

        /// <summary>Below 1 for the skin that he wears.</summary>
        public int skinIdOverride = 19;

        public string customBackgroundAssetBundle = "";
        public string customBackgroundAssetName = "";
    }
}
