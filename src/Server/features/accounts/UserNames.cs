/*
 * Keeps one shared dictionary of chosen names by player id. Set adds an entry only once, Find
 * falls back to a number, and deleting the player frees the name.
 */
using System.Text.RegularExpressions;

namespace Marrowick.Server;

/// <summary>Unique name that a player chooses once.</summary>
internal static partial class UserNames
{
    [Call("game/player/username/set")]
    public static void Set(Turn turn, NameRequest request)
    {
        var names = turn.SharedState<UserNameState>().Names;
        if (names.ContainsKey(turn.PlayerId) || !Allowed.IsMatch(request.Username))
            throw new RefusedException("no name looks like that, or there is one", StatusCodes.Status403Forbidden);
        // Ignores case, so "Anna_1" blocks "anna_1". Names of the cast are taken too.
        if (names.Values.Concat(turn.Rules.Get<ProfileTable>().Cast).Contains(request.Username, StringComparer.OrdinalIgnoreCase))
            throw new RefusedException("somebody else is called so", StatusCodes.Status410Gone);
        names.Add(turn.PlayerId, request.Username);
    }

    /// <summary>Returns a number for players without a name.</summary>
    public static string Find(Turn turn, string playerId) =>
        turn.SharedState<UserNameState>().Names.GetValueOrDefault(playerId) ?? Players.NumberOf(playerId);

    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player) =>
        turn.SharedState<UserNameState>().Names.Remove(turn.PlayerId);

    /// <summary>
    /// Five to 20 letters of any script, decimal digits or underscores. Unlike "$", "\z" also
    /// rejects a trailing line break.
    /// </summary>
    [GeneratedRegex(@"^[\p{L}\p{Nd}_]{5,20}\z")]
    private static partial Regex Allowed { get; }

    internal sealed record NameRequest(string Username);
}
