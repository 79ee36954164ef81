using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

internal sealed record ChefSkinTable(ChefSkinTable.Row[] ChefSkins)
{
    public Row? Find(int id) => Array.Find(ChefSkins, skin => skin.Id == id);

    /// <param name="SkinId">Skin of the cook.</param>
    /// <param name="IncreaseInSpeed">Percent.</param>
    /// <param name="After">Level that has to be passed first.</param>
    /// <param name="PackageId">Package that sells it.</param>
    internal sealed record Row(
        int Id, int CharacterId, int SkinId, int VenueId, int IncreaseInSpeed, string After, int PackageId)
    {
        public JsonElement[] Assets { get; init; } = [];

        [JsonIgnore]
        public LevelPath Opening => LevelPath.Parse(After);
    }
}
