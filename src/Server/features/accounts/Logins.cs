namespace Marrowick.Server;

/// <summary>
/// Decides which player a login gets. Player ids are public, so an id alone is not enough: the device needs a key bound
/// to the player, or a valid code.
/// </summary>
internal static class Logins
{
    /// <summary>Returns the player's id without changing anything.</summary>
    /// <param name="turn">Turn without a player.</param>
    public static string FindPlayer(Turn turn, LoginRequest login)
    {
        var present = IsOpenTo(turn, login.PlayerId, login.Key) ? login.PlayerId : "";
        if (login.Code != "")
        {
            var owner = SyncCodes.FindOwner(turn, login.Code, Secrets.Hash(login.Key));
            if (present == "" || login.ForceSyncId != 0 || !HasStars(turn, present))
                return owner;
        }
        return present != "" ? present : turn.NewId();
    }

    /// <summary>Binds the device's key to the player if they have none yet, or if a code was used.</summary>
    /// <returns>
    /// Id of the other player that the code leads to, so that the user has to choose; null otherwise.
    /// </returns>
    public static string? Admit(Turn turn, LoginRequest login)
    {
        var account = turn.State<AccountState>();
        if (login.ClientInfo is { } device && turn.Documents.Speaks(device.Language))
            account.Language = device.Language;
        var (key, owner) = (Secrets.Hash(login.Key), "");
        if (login.Code != "")
            owner = SyncCodes.FindOwner(turn, login.Code, key);
        var (isProven, isKnown) = (owner == turn.PlayerId, account.Keys.Contains(key));
        if (login.Key != "" && !isKnown && (isProven || account.Keys.Count == 0))
            account.Keys.Add(key);
        account.Device = login.Key == "" ? "" : key;
        // A player's own code has no effect on a device that they already use.
        if (isProven && !(isKnown && login.PlayerId == owner))
            SyncCodes.UseUp(turn, login.Code);
        return owner == "" || isProven ? null : owner;
    }

    /// <summary>Developers' tools may log in as any player.</summary>
    private static bool IsOpenTo(Turn turn, string playerId, string key)
    {
        if (playerId == "" || turn.Options.IsDeveloper)
            return playerId != "";
        var keys = turn.StateOf<AccountState>(playerId).Keys;
        return keys.Count == 0 || (key != "" && keys.Contains(Secrets.Hash(key)));
    }

    private static bool HasStars(Turn turn, string playerId) =>
        turn.StateOf<LevelState>(playerId).Progress.Exists(static level => level.Stars.Length > 0);
}
