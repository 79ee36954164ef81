/*
 * Keeps one parameter helper per mini-game instance and answers queries by instance id.
 * AddMiniGameParamsHelper chooses the helper class and stores it in the Registry that GameState
 * holds, where the getters look it up. A query before that, or after ResetData, therefore gives 0
 * or an empty text. ParseParameterName doesn't need a helper: it translates operators and names
 * through a table that is built once.
 */
namespace Marrowick.Game;

/// <summary>Parameters of all mini-game instances. Unknown instances return 0.</summary>
public static class MiniGamesDataUtil
{
    private static readonly Dictionary<string, ParameterName> s_Names = MakeNames();

    private static Dictionary<int, IMiniGameParamsHelper> Helpers => GameState.Of<Registry>().Helpers;

    public static ParameterName ParseParameterName(string text)
    {
        // The lookup is case-sensitive and the table holds lower-case names, so callers have to
        // pass "target", not "Target".
        if (s_Names.TryGetValue(text, out var name))
            return name;
        DebugUtils.LogError($"You dont have parameter : {text} defined in ParameterName enum");
        return ParameterName.None;
    }

    /// <summary>Does not replace existing parameters.</summary>
    public static void AddMiniGameParamsHelper(MiniGame game)
    {
        // The class depends on the id of the game, but the key below is the instance id, so two
        // instances of one game have a helper each. Other ids get none.
        IMiniGameParamsHelper? helper = game.id switch
        {
            1 => new MiniGame1ParamsHelper(game),
            2 => new MiniGame2ParamsHelper(game),
            5 => new MiniGame5ParamsHelper(game),
            6 => new MiniGame6ParamsHelper(game),
            7 => new MiniGame7ParamsHelper(game),
            8 => new MiniGame8ParamsHelper(game),
            9 => new MiniGame9ParamsHelper(game),
            _ => null,
        };
        // TryAdd keeps a helper that is already there. A new MiniGame with a known instance id
        // takes effect only after ResetData.
        if (helper is not null)
            Helpers.TryAdd(game.instanceId, helper);
    }

    public static void ResetData() => Helpers.Clear();

    public static IMiniGameParamsHelper? GetMinigameParamsHelper(int instanceId) => Helpers.GetValueOrDefault(instanceId);

    public static int GetIntParameter(int instanceId, ParameterName name) =>
        GetMinigameParamsHelper(instanceId)?.GetIntParameter(name) ?? 0;

    public static string GetStringParameter(int instanceId, ParameterName name) =>
        GetMinigameParamsHelper(instanceId)?.GetStringParameter(name) ?? "";

    public static int GetWinsRequired(int instanceId) => GetIntParameter(instanceId, ParameterName.Winsrequired);

    public static int GetActualTarget(int instanceId) => GetIntParameter(instanceId, ParameterName.Target);

    public static string GetTarget(int instanceId) => GetStringParameter(instanceId, ParameterName.Target);

    private static Dictionary<string, ParameterName> MakeNames()
    {
        var names = new Dictionary<string, ParameterName>
        {
            [">="] = ParameterName.GreaterOrEqual,
            [">"] = ParameterName.GreaterThan,
            ["<="] = ParameterName.LessOrEqual,
            ["<"] = ParameterName.LessThan,
            ["="] = ParameterName.Equal,
            ["+"] = ParameterName.Plus,
            ["-"] = ParameterName.Minus,
            ["*"] = ParameterName.Multiply,
            ["/"] = ParameterName.Divide,
        };
        foreach (var name in Enum.GetValues<ParameterName>())
        {
            // These parameters do not come from the server.
            var isOwn = name is ParameterName.None or ParameterName.NumOfLives or ParameterName.GamePlayTime;
            // ContainsValue skips the operators entered above: ">" is a known text, "greaterthan"
            // is not.
            if (!isOwn && !names.ContainsValue(name))
                names[name.ToString().ToLowerInvariant()] = name;
        }
        return names;
    }

    private sealed class Registry
    {
        public readonly Dictionary<int, IMiniGameParamsHelper> Helpers = [];
    }
}
