/*
 * Checks how a request turns its parameters into log text and bytes, and how an answer that adds
 * tutorials affects the tutorial lock. The request tests build a request, fill RequestParams or
 * use Greet, and compare its text or serialized bytes with fixed values. The tutorial test feeds
 * parsed JSON to the nested Answer, whose only work is the inherited ParseTutorialsAdded.
 */
using System.Text;
using Google.FlatBuffers;
using Marrowick.Protocol.Flat;

namespace Marrowick.Game.Tests;

public sealed class HttpRequestTests : GameTest
{
    private const string Tutorials = "{'tutorialsAdded':[{'id':1, 'name':'n', 'isSkippable':true, "
        + "'triggerType':'EnterVenueChapterLevel', 'triggerValue':'1,1,1', "
        + "'assets':[{'bundle':'b', 'name':'n', 'assetTypeTags':'steps'}]}]}";

    [Fact]
    public void The_log_shows_nothing_by_which_others_could_go_on_as_this_player()
    {
        var request = new HttpRequest(HttpMethod.kPost, "game/a", false, null, null);
        // The quote inside revId checks that masking covers the whole value and doesn't stop at an
        // escaped quote.
        request.RequestParams["clientInfo"] = new Dictionary<string, object?> { ["revId"] = "x\"1", ["device"] = "d" };
        request.RequestParams["pushToken"] = "x2";
        request.RequestParams["security"] = new Dictionary<string, object?> { ["sessionId"] = "x3" };

        // Secret values become "***" while harmless ones such as device stay readable, and the
        // security entry is missing altogether.
        Assert.EndsWith(
            """, headers=<None>, params={"clientInfo":{"revId":"***","device":"d"},"pushToken":"***"}""", $"{request}");
        Assert.DoesNotContain("x2", request.Audit(1024));
        // Masking concerns the log only, so the body must still carry the real token.
        Assert.Contains("x2", Encoding.UTF8.GetString(request.Serialize()!));
    }

    [Fact]
    public void Only_calls_with_a_binary_form_can_be_sent_in_it()
    {
        var request = new HttpRequest(
            HttpMethod.kPost, "game/a", false, null, null, payloadFormat: PayloadFormat.kProto);
        var fault = Assert.Throws<NotImplementedException>(request.Serialize);
        Assert.Equal("SerializeProtobuf not implemented for this HttpRequest", fault.Message);
    }

    [Fact]
    public void The_first_call_leaves_out_defaults_in_its_binary_forms()
    {
        // Latin1 maps each byte to one character, so the strings compare byte by byte. The literal
        // is split after \x01 because C# would otherwise read the following 1 as a further hex
        // digit.
        Assert.Equal(
            "\x0a\x09\x0a\x01" + "1\x12\x04none\x1a\x05pt-BR\x22\x03kit",
            Encoding.Latin1.GetString(Greet("android", PayloadFormat.kProto).Serialize()!));

        foreach (var platform in new[] { FlatClientPlatform.ios, FlatClientPlatform.android })
        {
            var bytes = Greet($"{platform}", PayloadFormat.kFlat).Serialize();
            var sent = FlatInitRequest.GetRootAsFlatInitRequest(new ByteBuffer(bytes!));
            Assert.Equal(("pt-BR", "kit", platform), (sent.Language, sent.DeviceModel, sent.Platform));
        }
    }

    /// <summary>
    /// A missing list leaves the lock alone and an empty one opens it, whereas a list with entries
    /// keeps it closed for now, with no event posted during Init.
    /// </summary>
    [Theory]
    [InlineData("game/a", "{}", true, false)]
    [InlineData("game/a", "{'tutorialsAdded':[]}", false, false)]
    [InlineData("game/a", Tutorials, true, false)]
    [InlineData("game/rorodediv/level/start", Tutorials, true, false)]
    public void Added_tutorials_unlock_them(string path, string answer, bool staysLocked, bool isTold)
    {
        var told = false;
        GameEventManager.AddObserver<OnTutorialConfigsLoaded>(_ => told = true);
        TutorialManager.Instance.Lock();

        new Answer().Init(
            new HttpRequest(HttpMethod.kPost, path, false, null, null),
            Json.ParseObject(answer.Replace('\'', '"'))!);

        Assert.Equal((staysLocked, isTold), (TutorialManager.Instance.IsLocked, told));
    }

    private static InitRequest Greet(string platform, PayloadFormat format) =>
        new("1", "pt-BR", "kit", platform, null, null, isSync: false, format);

    private sealed class Answer : BaseSuccessResponse
    {
        public override void ParseResponse(DictParser parser) => ParseTutorialsAdded(parser);
    }
}
