namespace Marrowick.Server;

/// <summary>Public names and pictures of players.</summary>
internal static class Profiles
{
    private const int ShortestName = 3;
    private const int LongestName = 16;

    /// <summary>The first name that the player chooses is free, also after a suggested one.</summary>
    [Call("game/player/displayname/set")]
    public static NameAnswer SetName(Turn turn, NameRequest request)
    {
        var name = request.Username.Trim();
        if (name.Length is < ShortestName or > LongestName || !name.All(static sign => char.IsLetterOrDigit(sign) || sign == ' '))
            throw new RefusedException("no name looks like that", StatusCodes.Status403Forbidden);
        var (profiles, rules) = (turn.SharedState<ProfileState>().Players, turn.Rules.Get<ProfileTable>());
        var taken = profiles.Where(profile => profile.Key != turn.PlayerId).Select(profile => profile.Value.Name);
        if (taken.Concat(rules.Cast).Contains(name, StringComparer.OrdinalIgnoreCase))
            throw new RefusedException("somebody else is called so", StatusCodes.Status410Gone);

        var profile = Open(turn);
        var isChange = profile.Name != "" && profile.Name != name && !IsSuggestion(turn, profile.Name);
        var costs = isChange ? turn.Rules.Get<CostTable>().Find(rules.Constants.ChangeDisplayNameCostId) : [];
        turn.Pay(costs);
        profile.Name = name;
        return new NameAnswer(costs);
    }

    /// <summary>Sets a memento that the player owns, or 0 for none.</summary>
    [Call("game/player/profile/memento")]
    public static void SetPicture(Turn turn, PictureRequest request)
    {
        if (request.MementoId != 0 && !turn.State<MementoState>().Earned.ContainsKey(request.MementoId))
            throw new RefusedException($"memento {request.MementoId} is not earned yet");
        Open(turn).MementoId = request.MementoId;
    }

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn)
    {
        var (name, mementoId) = Find(turn, turn.PlayerId);
        return new { DisplayName = name, ProfileMementoId = mementoId };
    }

    [Listener]
    public static void Forget(Turn turn, PlayerDeleted player) =>
        turn.SharedState<ProfileState>().Players.Remove(turn.PlayerId);

    public static bool HasName(Turn turn, string playerId) =>
        turn.SharedState<ProfileState>().Players.GetValueOrDefault(playerId) is { Name: not "" };

    /// <summary>Returns a number for players without a name.</summary>
    public static (string Name, int MementoId) Find(Turn turn, string playerId)
    {
        var profile = turn.SharedState<ProfileState>().Players.GetValueOrDefault(playerId);
        return (profile is { Name: not "" } ? profile.Name : UserNames.Find(turn, playerId), profile?.MementoId ?? 0);
    }

    /// <summary>Marks the player publicly as an owner of the episode's premium pass.</summary>
    public static void ShowPass(Turn turn, int episodeId) => Open(turn).PassEpisodeId = episodeId;

    /// <summary>Returns whether the player owns the premium pass of the current episode.</summary>
    public static bool HasPass(Turn turn, string playerId) =>
        turn.SharedState<ProfileState>().Players.GetValueOrDefault(playerId) is { } profile
        && profile.PassEpisodeId == Calendar.FindRun(RunKind.Episode, turn.Now)?.Id;

    /// <summary>Returns whether it is a name such as "Cook 3475", which the game suggests in the player's language.</summary>
    private static bool IsSuggestion(Turn turn, string name) =>
        name.EndsWith(" " + Players.NumberOf(turn.PlayerId)[^4..], StringComparison.Ordinal);

    private static ProfileState.Profile Open(Turn turn)
    {
        var profiles = turn.SharedState<ProfileState>().Players;
        if (!profiles.TryGetValue(turn.PlayerId, out var profile))
            profiles.Add(turn.PlayerId, profile = new ProfileState.Profile());
        return profile;
    }

    internal sealed record NameRequest(string Username);

    internal sealed record NameAnswer(ItemQuantity[] Costs);

    internal sealed record PictureRequest(int MementoId);
}
