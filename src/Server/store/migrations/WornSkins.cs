using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>
/// Moves worn skins of characters to their own state. They used to be saved with the clothes of cooks.
/// </summary>
internal static class WornSkins
{
    public static void Move(Database database)
    {
        var store = new PlayerStore(database);
        foreach (var row in database.FindAll("SELECT player, state FROM states WHERE feature = 'chefSkins'"))
        {
            var (player, state) = ((string)row[0], JsonNode.Parse((string)row[1])!.AsObject());
            if (!state.Remove("worn", out var worn))
                continue;
            var records = worn!.AsObject().Select(skin => KeyValuePair.Create<string, JsonNode?>(
                skin.Key, new JsonObject { ["wornSkin"] = skin.Value!.DeepClone() }));
            Save("chefSkins", state);
            Save("characters", new JsonObject { ["records"] = new JsonObject(records) });

            void Save(string feature, JsonObject changed) =>
                store.Save(new SavedState(player, feature, changed.ToJsonString(JsonFormat.Saved)));
        }
    }
}
