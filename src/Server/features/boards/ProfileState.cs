namespace Marrowick.Server;

/// <summary>What players are called among each other.</summary>
[Saved("profiles")]
internal sealed class ProfileState
{
    /// <summary>By the ids of players. Nobody is in it before he has chosen something.</summary>
    public Dictionary<string, Profile> Players { get; set; } = [];

    internal sealed class Profile
    {
        /// <summary>Empty until the player has chosen one.</summary>
        public string Name { get; set; } = "";

        /// <summary>Stands beside the name; 0 for none.</summary>
        public int MementoId { get; set; }

        /// <summary>The last episode for which the player has bought the premium pass; 0 for none.</summary>
        public int PassEpisodeId { get; set; }
    }
}
