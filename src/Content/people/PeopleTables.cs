/*
 * Checks the configuration of guests, hearts, skins and avatar clothes, and reads the guests'
 * journals in the way a server would. Check registers rules for references, types and items at
 * once, but leaves the texts of skins to a callback at the end, which passes each skin to
 * CheckNames.
 */
using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Rules for the tables of guests and clothes.</summary>
internal sealed class PeopleTables() : FeatureContent("people")
{
    public override void Check(ConfigurationCheck check)
    {
        check.References("characters", "characterId");
        check.Items("characterHearts", "characters");
        check.ItemsWithoutTable("characterSkin");
        check.References("avatarItemCategories", "categoryId");
        check.References("avatarItems", "outfit");
        check.Names("characters", "type", type => Character.ParseTypeFromString(type) != Character.Type.Unknown);
        // Each row needs a "skins" array, even an empty one, because a missing one throws here.
        check.AtEnd(() =>
        {
            foreach (var skin in check.RowsOf("characters").SelectMany(static guest => guest!["skins"]!.AsArray()))
                CheckNames(check, skin!);
        });
    }

    /// <summary>
    /// Reads "from" as a number and "locIdText" as a text from each journal entry under the guest's
    /// "server" object.
    /// </summary>
    public override void ReadAsServer(DictParser tables) => tables.GetParsedObjects("characters", guest =>
        guest.GetChildDictParser("server", typeof(Configuration))
            .GetParsedObjects("journal", entry => (entry.GetInt("from"), entry.GetString("locIdText"))));

    /// <summary>Clothes are named, and their tags say how to get them.</summary>
    private static void CheckNames(ConfigurationCheck check, JsonNode skin)
    {
        // A skin without a name, or with an empty one, needs no text for it.
        if ((string?)skin["name"] is { Length: > 0 } name)
            check.NeedsText(skin, Character.Skin.kSkinNameStringIdPrefix + name);
        // Missing tags count as an empty list. Otherwise each tag needs its own text, found by
        // prefix and tag.
        foreach (var tag in skin["tags"] as JsonArray ?? [])
            check.NeedsText(skin, NewCharacterLibrarySkinsGroup.kSkinUnlockTipStringKeyPrefix + tag);
    }
}
