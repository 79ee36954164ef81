/*
 * Checks what the Android customer support component sends to the device and how it reads the
 * answers. Make registers a device class whose functions write their name and arguments to
 * m_Calls, then initializes a component on top of it. Requests are compared as recorded text, and
 * answers are fed straight into the message handler.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class AndroidCustomerSupportTests : GameTest
{
    private readonly List<string> m_Calls = [];

    [Fact]
    public void Metadata_are_sent_whole_or_not_at_all()
    {
        var front = Make();
        var metadata = new Dictionary<string, object?> { ["a"] = 1 };
        var field = new Dictionary<string, string> { ["type"] = "n", ["value"] = "5" };
        var fields = new Dictionary<string, IReadOnlyDictionary<string, string>> { ["level"] = field };
        front.SetMetadata(metadata, null, fields);
        front.SetMetadata(metadata, ["x"], null);
        // The engine version is added to the metadata that are sent. Tags that are null go out as
        // nothing, hence the two spaces, whereas fields that are null become an empty object.
        var sent = $$"""setMetadata {"a":1,"ostrel_version":"{{DeviceFacts.EngineVersion}}"}""";
        Assert.Equal([sent + """  {"level":"n:5"}""", sent + """ ["x"] {}"""], m_Calls);

        // A field with a third entry is refused before the device is called, so the count of calls
        // stays at 2.
        field["more"] = "";
        Assert.Throws<ArgumentException>(() => front.SetMetadata(metadata, null, fields));
        Assert.Equal(2, m_Calls.Count);
        // The version went into a copy, as the caller's dictionary still has its one key.
        Assert.Equal(["a"], metadata.Keys);
    }

    [Fact]
    public void An_answer_tells_the_count_and_the_error()
    {
        var front = Make();
        var told = new List<string>();
        front.QueryNotificationCountEventReceived += answer => told.Add($"{answer.Count} {answer.Error?.Message}");
        front.AndroidCustomerSupportOnQueryNotificationCount("""{"count":3}""");
        front.AndroidCustomerSupportOnQueryNotificationCount("""{"count":2,"error":{"t":"Net","m":"down"}}""");
        // An error given as plain text is ignored, while one with "t" and "m" is joined to "Net:
        // down".
        front.AndroidCustomerSupportOnQueryNotificationCount("""{"count":1,"error":"down"}""");
        Assert.Equal(["3 ", "2 Net: down", "1 "], told);

        front.Login(new UserInfo("ann", "", "", ""));
        // The empty parts of the user are left out of the login.
        Assert.Equal("""login {"VCC_LOGIN_INFO_USERID":"ann"}""", Assert.Single(m_Calls));
        Assert.Equal(
            """#Marrowick.Game.QueryNotificationCountEvent{"Count":3}""",
            new QueryNotificationCountEvent(3, null).ToString());
    }

    /// <summary>Creates a client whose calls are recorded.</summary>
    private AndroidCustomerSupport Make()
    {
        DeviceBridge.Instance.Classes[AndroidCustomerSupport.UtilityClass] = () =>
        {
            var util = new DeviceObject();
            foreach (var name in new[] { "setMetadata", "login" })
            {
                util[name] = arguments =>
                {
                    m_Calls.Add($"{name} {string.Join(' ', arguments.Skip(1))}");
                    return null;
                };
            }
            return util;
        };
        var front = SceneObject.Create("Modules").AddComponent<AndroidCustomerSupport>();
        front.Initialize("", null);
        return front;
    }
}
