/*
 * Sets up what the mini-games have in common and deals with their configuration. Add creates the
 * shared cards and sparks first, then registers camera sizes, sounds and the asset set, and
 * finally builds the windows and boards. Check asks for the texts that each game needs, and
 * ReadAsServer walks through the server's tables, reading each field with its expected type.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Parts shared by all mini-games: the ways in and out. Each game is a feature of its own, and builds its scene with a
/// <see cref="MiniGameStage"/>.
/// </summary>
internal sealed class MiniGamesContent() : FeatureContent("minigames")
{
    /// <summary>Cards for the list of games.</summary>
    public MiniGameCards Cards { get; private set; } = null!;

    /// <summary>
    /// Null until Add has run, just like Cards, although the type does not say so.
    /// </summary>
    public MiniGameSparks Sparks { get; private set; } = null!;

    /// <summary>Narrow windows show more above and below the stage.</summary>
    public CameraSizeSettingsObject CameraSizes { get; } = new()
    {
        m_Settings = [new() { aspectRatio = MiniGameStage.Narrow, cameraSize = 6.75f }],
    };

    public override void Add(ContentBuild build)
    {
        Cards = new MiniGameCards(build);
        Sparks = new MiniGameSparks(build);
        build.Bundle(MiniGameStage.Bundle).Add("minigame_camera_sizes", CameraSizes);
        build.Sounds.AddBank("SFX_Minigames", "bundle_audio_minigames", folders: "minigames");
        // Ties three bundles to one requirement: the feature's own, the one with the window
        // scenes, and the one with the sound bank registered above.
        build.AssetSets.Add(
            AssetRequirementNames.kMinigameDLC, $"bundle_{Name}", MiniGameStage.Bundle, "bundle_audio_minigames");
        new MiniGameWindows(build).Add();
        new MiniGameBoards(build).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.References("costs", "playCostId");
        check.AtEnd(() =>
        {
            foreach (var game in check.RowsOf("miniGames"))
            {
                // The id follows the text name without a separator: game 7 needs
                // "minigame:outro:next7".
                foreach (var text in (string[])[
                    "intro:descminigame", "outro:next", "todolistcard:completed", "todolistcard:infotooltip"])
                    check.NeedsText(game!, $"minigame:{text}{game!["id"]}");
            }
        });
    }

    /// <summary>
    /// The parsed values are dropped; the point is the reading itself.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        var server = tables.GetChildDictParser("server", typeof(Configuration));
        server.GetParsedObjects(
            "miniGameTiers", static tier => (tier.GetInt("min"), tier.GetInt("max"), tier.GetInt("rewardId")));
        server.GetParsedObjects("miniGames", static game =>
        {
            ReadParameters(game.GetChildDictParser("parameters", typeof(Configuration)));
            if (game.HasField("byWins"))
                ReadParameters(game.GetChildDictParser("byWins", typeof(Configuration)));
            // Like byWins above, this field may be missing, so it is looked for before it is read.
            if (game.HasField("difficulty"))
                game.GetParsedObjects("difficulty", static rule => (MGDifficulty.Parse(rule), rule.GetFloat("value")));
            return (game.GetInt("id"), game.GetString("locIdName"), game.GetString("locIdDescription"),
                game.GetIntArray("targets"), game.GetOptBool("isRace", false));
        });
    }

    /// <summary>Reads only the parameters that the games know.</summary>
    private static void ReadParameters(DictParser parameters)
    {
        // The keys in the table are the enum names in lower case. A missing one falls back to an
        // empty text, so a game may list just those it uses.
        foreach (var name in Enum.GetNames<ParameterName>())
            parameters.GetOptString(name.ToLowerInvariant(), "");
    }
}
