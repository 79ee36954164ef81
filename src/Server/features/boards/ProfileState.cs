namespace Marrowick.Server;

/// <summary>Public names and pictures of players.</summary>
[Saved("profiles")]
internal sealed class ProfileState
{
    /// <summary>Profiles by player id. Contains only players who have set something.</summary>
    public Dictionary<string, Profile> Players { get; set; } = [];

    internal sealed class Profile
    {
        /// <summary>Empty until the player chooses one.</summary>
        public string Name { get; set; } = "";

        /// <summary>Picture beside the name; 0 for none.</summary>
        public int MementoId { get; set; }

        /// <summary>Id of the last episode for which the player bought the premium pass; 0 for none.</summary>
        public int PassEpisodeId { get; set; }
    }
}
