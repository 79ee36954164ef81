using System.Globalization;

namespace Marrowick.Server;

/// <summary>Creates and deletes players.</summary>
internal static class Players
{
    /// <summary>Unknown and deleted ids start a new game.</summary>
    public static void Welcome(Turn turn)
    {
        var player = turn.State<PlayerState>();
        if (player.CreatedAt == "")
        {
            player.CreatedAt = DateTexts.Write(turn.Now);
            turn.Tell(new PlayerCreated());
            if (PreparedPlayers.FindLastLevel(turn.Options.Player) is { } last)
                PreparedPlayers.Prepare(turn, last);
        }
        turn.Tell(new PlayerLoggedIn());
    }

    /// <summary>Deletes the player permanently.</summary>
    [Call("game/player/delete")]
    public static void Delete(Turn turn)
    {
        turn.Tell(new PlayerDeleted());
        turn.ForgetPlayer();
    }

    /// <summary>Deletes a player from a copy of the save.</summary>
    public static void Forget(ServerContext copy, string playerId)
    {
        var turn = new Turn(copy, playerId, sessionId: "", callId: "");
        Delete(turn);
        copy.Store.Save(turn.FindChanges(), session: null, forgotten: playerId);
        copy.Store.ConfirmForgotten([playerId]);
    }

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) =>
        new { Id = turn.PlayerId, Name = UserNames.Find(turn, turn.PlayerId), turn.State<PlayerState>().CreatedAt };

    /// <summary>Returns a number that replaces a missing name.</summary>
    public static string NumberOf(string playerId)
    {
        var digits = playerId.Aggregate(7, (sum, letter) => (sum * 31 + letter) % 10_000);
        return string.Create(CultureInfo.InvariantCulture, $"newPlayer-{digits:D4}");
    }
}
