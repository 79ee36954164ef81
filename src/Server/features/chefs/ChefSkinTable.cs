using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

internal sealed record ChefSkinTable(ChefSkinTable.Row[] ChefSkins)
{
    public Row? Find(int id) => Array.Find(ChefSkins, skin => skin.Id == id);

    /// <param name="SkinId">How the cook looks in it.</param>
    /// <param name="IncreaseInSpeed">In percent.</param>
    /// <param name="After">The level that has to be passed before it is sold.</param>
    /// <param name="PackageId">What sells it.</param>
    internal sealed record Row(
        int Id, int CharacterId, int SkinId, int VenueId, int IncreaseInSpeed, string After, int PackageId)
    {
        public JsonElement[] Assets { get; init; } = [];

        [JsonIgnore]
        public LevelPath Opening => LevelPath.Parse(After);
    }
}
