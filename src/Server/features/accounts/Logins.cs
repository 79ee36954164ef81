namespace Marrowick.Server;

/// <summary>
/// Who may log in as whom. Players and their friends see ids, so an id alone opens nothing: the device has to have a key
/// that the player is bound to, or a code that he has asked for.
/// </summary>
internal static class Logins
{
    /// <summary>Whose session it will be. Changes nothing.</summary>
    /// <param name="turn">One without a player.</param>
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

    /// <summary>Binds the device's key to the player if he has none yet, or if his code was used.</summary>
    /// <returns>The other player to whom the code leads, for whom this one has to decide; null without such a choice.</returns>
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
        // A player's own code changes nothing on his own device.
        if (isProven && !(isKnown && login.PlayerId == owner))
            SyncCodes.UseUp(turn, login.Code);
        return owner == "" || isProven ? null : owner;
    }

    /// <summary>Developers' tools log in as anybody.</summary>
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
