/*
 * Answers the calls at the start of the game. Greet tells where the documents are and needs no
 * player; BeginSession finds or makes the player, saves the record and returns a new session;
 * Welcome describes a player to the game. DefineRewards only looks up definitions in the rules.
 */
namespace Marrowick.Server;

internal sealed partial class Calls
{
    /// <summary>A week. The game would start anew when it has been left alone for longer.</summary>
    private const int InactivityTimeoutMinutes = 7 * 24 * 60;

    private static readonly string s_Version = typeof(Calls).Assembly.GetName().Version!.ToString(3);

    private Answer Greet(ApiCall call)
    {
        // The language chooses the text file, whose version is sent as eight hexadecimal digits:
        // 255 becomes "000000ff". The addresses are paths without a host.
        var texts = m_Documents.TextsIn(call.Read<GreetParameters>().Language);
        return new Answer
        {
            ["staticDataUrl"] = $"{Border.Root}/{m_Documents.Configuration.Path}",
            ["currentStaticDataVersion"] = m_Documents.Configuration.Version,
            ["localeFile"] = $"{Border.Root}/{texts.Path}",
            ["localeFileVersion"] = $"{texts.Version:x8}",
            // The game brings all its assets along and asks for none.
            ["baseAssetUrl"] = $"{Border.Root}/game/assets",
            ["assetVersion"] = "1",
            ["serverVersion"] = s_Version,
            ["serverTime"] = m_Clock.Now,
            ["inactivityTimeoutMinutes"] = InactivityTimeoutMinutes,
        };
    }

    /// <summary>Who comes without an id is new, and so is one whose id nobody knows any more.</summary>
    private Session BeginSession(ApiCall call)
    {
        var id = call.Read<LoginParameters>().PlayerId;
        // Up to 64 ASCII letters, digits and hyphens. An empty id passes this test on purpose and
        // is replaced below.
        if (id.Length > 64 || !id.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-'))
            throw new RefusedException("this is no player's id");
        if (id == "")
            id = m_NewId();

        var now = m_Clock.Now;
        // An unknown id is kept for the new player, so the game need not learn another one.
        // Doors.Open runs for new and known players alike.
        var player = Doors.Open(m_Rules, m_Records.FindPlayer(id) ?? NewPlayer.Make(m_Rules, id, now));
        // Energy is brought up to the present before saving, using the same moment that a new
        // player was made with.
        m_Records.Save(player with { Energy = player.Energy.At(now, m_Rules.Constants.EnergyRegenerationRatePerMin) });
        // The session's id is new at each login, which is how FinishLevel tells a repeat within a
        // session from a later one.
        return new Session(m_NewId(), id, Sequence: 0, Call: "", Answer: []);
    }

    private Answer Welcome(PlayerRecord player) => new()
    {
        ["player"] = player,
        ["tutorials"] = s_Nothing,
        ["map"] = s_Nothing,
        ["messages"] = s_Nothing,
        ["overrides"] = new Answer(),
        ["dailyRewardedAdsAvailable"] = 0,
        ["sessionStartedAt"] = DateTexts.Write(m_Clock.Now),
        ["mapSpawnObjects"] = s_Nothing,
        ["dailyDripStatus"] = s_Nothing,
        ["systemModals"] = s_Nothing,
        ["autoPopStoreTiles"] = s_Nothing,
        ["restoredSave"] = Restoration,
    };

    private Answer DefineRewards(ApiCall call) => new()
    {
        ["rewards"] = m_Rules.DefinitionsOf(call.Read<RewardParameters>().RewardIds),
    };

    private sealed record GreetParameters(string Language);

    private sealed record LoginParameters(string PlayerId);

    private sealed record RewardParameters(int[] RewardIds);
}
