/*
 * Talks to a test server as several devices and checks who gets into which town, by id, code,
 * letter or pass, and how often names, words and gift cards can be claimed. LogIn connects a
 * client and logs it in under a device key; FindError sends a signed call and returns the refusal,
 * or null. Changes of Options are followed by Restart, and towns, codes and counted attempts are
 * expected to outlive it. Lapse of time comes from advancing Clock, and letters are read from the
 * files in Outbox.
 */
using System.Net;
using System.Text;
using System.Text.Json.Nodes;
using Marrowick.Protocol;

namespace Marrowick.Server.Tests;

/// <summary>Tests logins, and the transfer of a town to another device.</summary>
public sealed class AccountTests : ServerTest
{
    /// <summary>
    /// In seconds, the unit that Clock.Advance takes here: 15 * Minute is 900.
    /// </summary>
    private const int Minute = 60;

    /// <summary>
    /// The folder is there only once a letter has been written, so a test can delete it and take
    /// its absence as proof that nothing was sent.
    /// </summary>
    private string Outbox => Path.Combine(Folder, "outbox");

    [Fact]
    public async Task An_id_opens_a_town_only_to_the_devices_that_belong_to_it()
    {
        var before = await LogIn();
        // The order matters: owner is the first key to name the id and gets the town. The other
        // key and the empty one name it later and, without an error, end up with other ids.
        var owner = await LogIn("owner", before.PlayerId);
        var stranger = await LogIn("stranger", before.PlayerId);
        var nobody = await LogIn("", before.PlayerId);

        Assert.Equal(before.PlayerId, owner.PlayerId);
        Assert.NotEqual(before.PlayerId, stranger.PlayerId);
        Assert.NotEqual(before.PlayerId, nobody.PlayerId);
    }

    [Fact]
    public async Task A_code_is_good_for_one_login_within_a_quarter_of_an_hour()
    {
        var old = await LogIn("old");
        var code = await GetCode(old);
        var young = Connect();
        // Small letters and blanks around the code must not matter. The request is built once and
        // sent twice: the first sending uses the code up, so the second must be recognised as the
        // same call and not refused.
        var login = WriteLogin(young, "young", $" {code.ToLowerInvariant()} ");
        await young.Send(login);
        // The answer was lost, so the game repeats the call.
        await young.Ask(login);
        Assert.Equal(old.PlayerId, young.PlayerId);
        // The code has tied the device to the town: from now on its id alone is enough.
        Assert.Equal(old.PlayerId, (await LogIn("young", old.PlayerId)).PlayerId);
        Assert.Equal("LinkDeviceView:BadSyncId", await FindError(Connect(), WriteLogin(Connect(), "third", code)));

        var late = await GetCode(await LogIn("old", old.PlayerId));
        // Exactly 900 seconds later the code has already lapsed, so the last moment is not
        // included.
        Clock.Advance(15 * Minute);
        Assert.Equal("LinkDeviceView:BadSyncId", await FindError(Connect(), WriteLogin(Connect(), "third", late)));
    }

    [Fact]
    public async Task Nobody_can_guess_a_code()
    {
        var code = await GetCode(await LogIn("old"));
        // Each attempt comes over a new connection but with the same device key, so the count
        // cannot hang on the connection.
        for (var i = 0; i < 5; i++)
            Assert.Equal("LinkDeviceView:BadSyncId", await FindError(Connect(), WriteLogin(Connect(), "thief", $"WRONG{i}")));

        Restart();
        // The sixth attempt brings the right code and is still refused, after a restart too, so
        // the count must be stored.
        Assert.Equal("Accounts:TooManyCodes", await FindError(Connect(), WriteLogin(Connect(), "thief", code)));
        // The pattern also covers files whose names go on after ".db", such as a journal beside
        // the database. The code must not stand in any of them as plain text.
        Assert.DoesNotContain(Directory.GetFiles(Folder, "*.db*", SearchOption.AllDirectories), file => Holds(file, code));
    }

    [Fact]
    public async Task Wrong_codes_of_invented_devices_keep_nobody_else_out()
    {
        var code = await GetCode(await LogIn("old"));
        // Sixty devices fail once each. A limit shared by all devices would now turn away the
        // young one, which must still get in and redeem a word.
        for (var i = 0; i < 60; i++)
            await Connect().Send(WriteLogin(Connect(), $"thief {i}", "WRONG"));

        var young = Connect();
        await young.Ask(WriteLogin(young, "young", code));
        await young.Ask("game/store/rewardcode/redeem", new { Code = "POSTCARD" });
    }

    [Fact]
    public async Task Wrong_codes_of_invented_players_keep_no_regular_out()
    {
        Options = Options with { Player = "1-1-10" };
        Restart();
        // The regular's town is founded while Player is set; the thieves come after it is null
        // again and get the ordinary start.
        var regular = await LogIn("regular");
        Options = Options with { Player = null };
        Restart();
        regular = await LogIn("regular", regular.PlayerId);
        await Link(regular);
        // Twelve players with five attempts each make 60 wrong words and 60 wrong tokens, none of
        // which may count against the regular.
        for (var i = 0; i < 12; i++)
        {
            var thief = await LogIn($"thief {i}");
            for (var attempt = 0; attempt < 5; attempt++)
            {
                await thief.Send(thief.Write("game/store/rewardcode/redeem", new { Code = "WRONG" }));
                await thief.Send(thief.Write("game/player/email/validate", new { Token = "000000" }));
            }
        }

        await regular.Ask("game/store/rewardcode/redeem", new { Code = "HARBOUR" });
        await regular.Ask("game/player/email/validate", new { Token = ReadCode("[0-9]{6}") });

        // Each code allows five attempts.
        Directory.Delete(Outbox, recursive: true);
        // ReadCode wants a single letter in the outbox, which is why the earlier one was deleted
        // before this call brings a new code.
        await Link(regular);
        for (var attempt = 0; attempt < 5; attempt++)
            await Validate("none");
        // The right code comes as the sixth attempt and is refused like a wrong one.
        Assert.EndsWith("InvalidCode", await Validate(ReadCode("[0-9]{6}")));

        static Task Link(TestClient client) => client.Ask(
            "game/player/email", new { Email = "cook@example.org", SubscribeToOffers = false, SweepstakesEmail = false });

        Task<string?> Validate(string code) =>
            FindError(regular, regular.Write("game/player/email/validate", new { Token = code }));
    }

    [Fact]
    public async Task Only_languages_of_the_game_are_saved()
    {
        var (cook, invented) = (Connect(), new string('x', 100_000));

        // The login must still be accepted; only the invented language may not turn up in the
        // files of the database.
        await cook.Ask("game/player/login", new { PlayerId = "", ClientInfo = new { RevId = "a", Language = invented } });

        Assert.DoesNotContain(Directory.GetFiles(Folder, "players.db*"), file => Holds(file, invented));
    }

    [Fact]
    public async Task Whoever_has_a_town_of_his_own_chooses()
    {
        Options = Options with { Player = "1-1-3" };
        Restart();
        var (old, young) = (await LogIn("old"), await LogIn("young"));
        var code = await GetCode(old);
        var own = young.PlayerId;

        // Without force the device stays in its own town and is merely told of the other as the
        // conflicting one. The code is not used up by this, since the next call succeeds with it.
        var answer = await young.Ask(WriteLogin(young, "young", code, own));
        Assert.Equal(own, (string)answer["player"]!["id"]!);
        Assert.Equal(old.PlayerId, (string)answer["conflictingPlayer"]!["id"]!);
        answer = await young.Ask(WriteLogin(young, "young", code, own, force: 1));
        Assert.Equal(old.PlayerId, (string)answer["player"]!["id"]!);
        // Moving to the old town does not take the device's own from it: by its id it can still go
        // back.
        Assert.Equal(own, (await LogIn("young", own)).PlayerId);
    }

    [Fact]
    public async Task A_user_name_is_chosen_once_and_belongs_to_one_player()
    {
        var (cook, other) = (await LogIn("a"), await LogIn("b"));
        await cook.Ask("game/player/username/set", new { Username = "Harbourcook" });

        // Gone stands for a name that another player has, compared without regard to case.
        // Forbidden stands for a name with markup and for a second choice by the same player.
        Assert.Equal(HttpStatusCode.Gone, await Choose(other, "HARBOURCOOK"));
        Assert.Equal(HttpStatusCode.Forbidden, await Choose(other, "<b>cook</b>"));
        Assert.Equal(HttpStatusCode.Forbidden, await Choose(cook, "Somebody"));
        var login = await cook.Ask(WriteLogin(cook, "a", playerId: cook.PlayerId));
        Assert.Equal("Harbourcook", (string)login["player"]!["name"]!);

        async Task<HttpStatusCode> Choose(TestClient client, string name) =>
            (await client.Send(client.Write("game/player/username/set", new { Username = name }))).Status;
    }

    [Fact]
    public async Task An_address_is_confirmed_by_a_letter_and_brings_the_town_back()
    {
        var cook = await LogIn("a");
        // A line break in the address would let its rest pass for a further header of the letter,
        // so the address is refused.
        Assert.EndsWith("BadEmail", await Link("cook@example.org\r\nBcc: all@example.org"));
        // Linked with a capital and recovered below in small letters, so case must not matter.
        Assert.Null(await Link("Cook@example.org"));
        var code = ReadCode("[0-9]{6}");
        // The code was read before the restart and must be good after it.
        Restart();
        Assert.EndsWith("InvalidCode", await FindError(cook, cook.Write("game/player/email/validate", new { Token = "none" })));
        await cook.Ask("game/player/email/validate", new { Token = code });
        var letters = (await cook.Ask("game/player/login", new { cook.PlayerId, ClientInfo = new { RevId = "a" } }))["messages"]!;
        Assert.Contains(letters.AsArray(), letter => (string)letter!["subject"]! == "letter:address:subject");

        Directory.Delete(Outbox, recursive: true);
        // An unknown address gets the same status as a known one, so the answer does not tell who
        // plays; only the missing outbox shows that no letter went out.
        Assert.Equal(HttpStatusCode.OK, await Recover("nobody@example.org"));
        Assert.False(Directory.Exists(Outbox));
        Assert.Equal(HttpStatusCode.BadRequest, await Recover("cook@example.org", isGame: false));
        Assert.Equal(HttpStatusCode.OK, await Recover("cook@example.org"));
        var elsewhere = Connect();
        // The letter of recovery holds a code of eight characters that is entered like one from
        // another device, and so brings device b into the town.
        await elsewhere.Ask(WriteLogin(elsewhere, "b", ReadCode("[A-Z2-9]{8}")));
        Assert.Equal(cook.PlayerId, elsewhere.PlayerId);
        Assert.DoesNotContain(Log.Lines, line => line.Contains("example.org") || line.Contains(code));

        async Task<string?> Link(string address) => await FindError(
            cook, cook.Write("game/player/email", new { Email = address, SubscribeToOffers = false, SweepstakesEmail = false }));
    }

    [Fact]
    public async Task A_word_is_redeemed_once_by_each_player()
    {
        var cook = await LogIn("a");
        var call = cook.Write("game/store/rewardcode/redeem", new { Code = " harbour " });
        // The same signed call goes out twice, and the second answer must still hold the reward. A
        // new call with the same word, as in Redeem, is what counts as used.
        await cook.Send(call);
        var answer = await cook.Ask(call);

        Assert.Equal(200, (int)answer["rewards"]![0]!["quantity"]!);
        Assert.Equal("RedeemError:Used", await Redeem("HARBOUR"));
        Assert.Equal("RedeemError:Unknown", await Redeem("PORT"));

        Task<string?> Redeem(string word) =>
            FindError(cook, cook.Write("game/store/rewardcode/redeem", new { Code = word }));
    }

    [Fact]
    public async Task A_pass_opens_the_town_of_whoever_has_shown_it_first()
    {
        var nobody = await LogIn("nobody");
        // Without the trial that is set below, the server does not offer passes at all.
        Assert.Equal(HttpStatusCode.NotFound, (await nobody.Send(nobody.Write("game/social/pass", new { PassId = "odette" }))).Status);
        Options = Options with { Trial = "outside" };
        Restart();
        var (owner, other) = (await LogIn("owner"), await LogIn("other"));
        Assert.Null((await Link(owner, "odette", await Prove(owner, "odette")))["conflictingPlayer"]);
        // The token proves another pass than the one to be linked, so it is refused, as is an
        // invented token in the next call.
        Assert.NotNull(await FindError(other, WriteLink(other, "odette", await Prove(other, "milo"))));
        Assert.NotNull(await FindError(other, WriteLink(other, "odette", "guessed")));
        // The refused attempts must not have tied this device to the owner's town.
        Assert.NotEqual(owner.PlayerId, (await LogIn("other", owner.PlayerId)).PlayerId);
        other = await LogIn("other", other.PlayerId);

        // With a real proof the device is told of the owner's town but keeps its own as the
        // current one. From then on it can open the owner's by id, as is checked after the
        // unlinking.
        var answer = await Link(other, "odette", await Prove(other, "odette"));
        Assert.Equal(owner.PlayerId, (string)answer["conflictingPlayer"]!["id"]!);
        Assert.Equal(other.PlayerId, (string)answer["player"]!["id"]!);
        // Only its owner can unlink it.
        await other.Ask("game/social/facebook/unlink");
        Assert.Equal(owner.PlayerId, (await LogIn("other", owner.PlayerId)).PlayerId);
        var late = await Prove(other, "odette");
        // A proof has lapsed once ten minutes, 600 seconds, are over.
        Clock.Advance(10 * Minute);
        Assert.NotNull(await FindError(other, WriteLink(other, "odette", late)));

        static async Task<string> Prove(TestClient client, string pass) =>
            (string)(await client.Ask("game/social/pass", new { PassId = pass }))["token"]!;

        static SignedRequest WriteLink(TestClient client, string pass, string token) =>
            client.Write("game/social/facebook/link", new { SyncId = pass, SyncData = token });

        static Task<JsonObject> Link(TestClient client, string pass, string token) =>
            client.Ask(WriteLink(client, pass, token));
    }

    [Fact]
    public async Task Whoever_has_invited_all_friends_gets_a_gift_card_until_they_are_gone()
    {
        Options = Options with { Player = "pizzeria", Trial = "giftCards" };
        Restart();
        TestClient[] inviters = [await LogIn("a"), await LogIn("b"), await LogIn("c")];
        var login = await inviters[0].Ask(WriteLogin(inviters[0], "a", playerId: inviters[0].PlayerId));
        var end = login["overrides"]!["constants"]!.AsArray().First(row => (string)row!["id"]! == "momentsExpiryTimeUTC")!;
        // The end must lie ahead, by no more than 28 days, which is 2,419,200 seconds.
        Assert.InRange((double)end["value"]! - Clock.Date.ToUnixTimeSeconds(), 1, 28 * 24 * 60 * Minute);
        Options = Options with { Player = null };
        Restart();
        // Nobody has been invited yet, so asking for a card is an error and not an empty answer.
        Assert.NotNull(await FindError(inviters[0], inviters[0].Write("game/referral/amazon/code")));
        foreach (var (i, inviter) in inviters.Index())
        {
            var code = (string)(await inviter.Ask("game/referral"))["data"]!["inviteReferralCode"]!;
            // The device keys run from "0 0" to "2 2", so nine different players follow the
            // invitations, three for each inviter.
            for (var friend = 0; friend < 3; friend++)
                await (await LogIn($"{i} {friend}")).Ask("game/referral/link", new { InviteReferralCode = code });
        }

        // The first inviter asks twice and must get a claim code both times. The third comes after
        // them, finds no card left and gets a reward of 8 instead, but only once.
        foreach (var inviter in inviters.Take(2).Append(inviters[0]))
            Assert.NotNull((await inviter.Ask("game/referral/amazon/code"))["gcClaimCode"]);
        var instead = await inviters[2].Ask("game/referral/amazon/code");
        Assert.Null(instead["gcClaimCode"]);
        Assert.Equal(8, (int)instead["rewards"]![0]!["quantity"]!);
        Assert.Empty((await inviters[2].Ask("game/referral/amazon/code"))["rewards"]!.AsArray());
        // Whoever has a card gets nothing more for the third friend.
        Assert.Empty((await inviters[0].Ask("game/referral/invitor/rewards/install", new { Index = 3 }))["rewards"]!.AsArray());
    }

    /// <summary>
    /// The key names the device and goes out as RevId. An empty code or id means that none is
    /// given, and force 1 settles a conflict in favour of the code's town. The client only signs
    /// here; another one may send the request.
    /// </summary>
    private static SignedRequest WriteLogin(
        TestClient client, string key, string code = "", string playerId = "", int force = 0) =>
        client.Write("game/player/login", new
        {
            PlayerId = playerId,
            ClientInfo = new { RevId = key, SyncId = code, Language = "en" },
            ForceSyncId = force,
        });

    /// <summary>
    /// The id in the body is a false one on purpose: the code must belong to the client that is
    /// logged in, as the tests show that enter it.
    /// </summary>
    private static async Task<string> GetCode(TestClient client) =>
        (string)(await client.Ask("game/player/sync/code/get", new { PlayerId = "somebody else" }))["syncId"]!;

    /// <summary>Null if the call was accepted.</summary>
    private static async Task<string?> FindError(TestClient client, SignedRequest request)
    {
        var (status, text) = await client.Send(request);
        // A refusal must have a JSON body with a debugMessage; any other body makes the test fail
        // with an exception.
        return status == HttpStatusCode.OK ? null : (string)JsonNode.Parse(text)!["debugMessage"]!;
    }

    private static bool Holds(string file, string text)
    {
        // The server has its databases open meanwhile, so the file is opened with leave for others
        // to read and write. The text is sought as UTF-8 bytes, which works in a binary file too.
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        using var content = new MemoryStream();
        stream.CopyTo(content);
        return content.ToArray().AsSpan().IndexOf(Encoding.UTF8.GetBytes(text)) >= 0;
    }

    /// <summary>
    /// The id is only a wish: the server may answer with another town, so tests compare PlayerId of
    /// the client that is returned.
    /// </summary>
    private async Task<TestClient> LogIn(string key, string playerId = "")
    {
        var client = Connect(playerId);
        await client.Ask(WriteLogin(client, key, playerId: playerId));
        return client;
    }

    /// <summary>
    /// Asks over plain HTTP, without the signature of a client, as the call needs no login. The
    /// address is escaped, so that "@" goes out as "%40".
    /// </summary>
    private async Task<HttpStatusCode> Recover(string address, bool isGame = true)
    {
        using var client = new HttpClient();
        using var message = new HttpRequestMessage(
            HttpMethod.Get,
            $"http://{Server.EndPoint}{new Uri(ServerAddress.Api).AbsolutePath}/recovery/email?email={Uri.EscapeDataString(address)}");
        // The connection goes to the address of the test server, while the header names the host
        // that the game would call.
        message.Headers.Host = ServerAddress.Host;
        if (isGame)
            message.Headers.Add("Orbanit-App-Version", "1");
        using var answer = await client.SendAsync(message);
        return answer.StatusCode;
    }

    /// <summary>
    /// Fails unless there is exactly one letter, so tests empty the outbox before the next. The
    /// body follows the first blank line in Base64. The word boundaries keep six digits from being
    /// cut out of a longer number; without a match the result is empty.
    /// </summary>
    private string ReadCode(string pattern)
    {
        var letter = File.ReadAllText(Assert.Single(Directory.GetFiles(Outbox)));
        var body = Encoding.UTF8.GetString(Convert.FromBase64String(letter.Split("\r\n\r\n")[1]));
        return System.Text.RegularExpressions.Regex.Match(body, $@"\b{pattern}\b").Value;
    }
}
