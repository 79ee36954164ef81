/*
 * Checks the client of the native central services library: the calls it makes, the callbacks it
 * picks for the answers, and the values it can send. Make replaces the library with recording
 * functions and returns a client that has its handle, so m_Calls holds the plain arguments.
 * Answers are passed to the client's handlers as JSON and matched to requests by id. One test uses
 * the device's own library instead, through the factory, and needs Step before the answers arrive.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class NativeVeskaCentralServicesTests : GameTest
{
    private const string Prefix = "VeskaCentralServices_";

    private readonly List<string> m_Calls = [];

    [Fact]
    public void Each_answer_finds_the_callback_of_its_request()
    {
        var front = Make();
        var told = new List<string>();
        for (var i = 1; i <= 2; i++)
        {
            // A for loop has one variable for all its rounds, so without this copy both callbacks
            // would report its final value.
            var request = i;
            front.GetTag(
                "tag",
                null,
                (tag, _) => told.Add($"{request}:{tag}"),
                payload => told.Add($"{request}:{payload.PayloadName}"));
        }
        front.RequestAccountOperation(
            AccountAction.DELETE, status => told.Add($"{status.Code} {status.Extra?.Single().Value}"), null);
        // Tags and account operations share one count of ids, which is why the third request has
        // id 3. The name of the object that receives the answer comes last.
        Assert.Equal(
            [
                "Tags_getTag 1 tag  Modules",
                "Tags_getTag 2 tag  Modules",
                "Account_requestAccountOperation 3 1  Modules",
            ],
            m_Calls);

        // A callback stays registered after it was used: request 1 hears a tag, a payload and
        // another tag. The unknown id 9 is passed over without an exception.
        front.OnTagReceived("""{"id":"1","tag":"a"}""");
        front.OnPayloadReceived("""{"id":"1","payloadName":"b"}""");
        front.OnTagReceived("""{"id":"1","tag":"c"}""");
        front.OnTagReceived("""{"id":"9","tag":"d"}""");
        front.OnEVSCallback("""{"id":"1"}""");
        // A missing code counts as success, and the number in "extra" is dropped, as only texts
        // are kept. The empty "extra" below becomes null, otherwise Single would throw.
        front.OnAccountCallback("""{"id":"3","extra":{"a":"b","n":1}}""");
        front.OnAccountCallback("""{"id":"3","code":4009,"extra":{}}""");
        Assert.Equal(["1:a", "1:b", "1:c", "Success b", "ErrorAlreadyInPending "], told);
    }

    [Fact]
    public void A_profile_value_is_sent_in_the_form_of_its_type()
    {
        var front = Make();
        // Fractions are sent with two decimals, whole numbers as int, and a date as seconds since
        // the Unix epoch.
        foreach (var value in new object[] { 3.5, true, (byte)7, 1.50m, new Version(1, 2), DateTime.UnixEpoch })
            front.SetValue("f", value, "set");
        // The timestamp is given in milliseconds and sent in seconds, so 1234 becomes 1.234.
        front.UpdateValue(new UpdateValueInput("f").ColMap("k").ValTimestampFromUnixMS(1234));
        Assert.Equal(
            ["float 3.50 set", "bool true set", "int 7 set", "float 1.50 set", "version 1.2 set", "timestamp 0 set"],
            m_Calls.Take(6).Select(static call => call["ProfileService_updateValue f   ".Length..]));
        Assert.Equal("ProfileService_updateValue f map k timestamp 1.234 ", m_Calls[6]);
        // An unsigned value beyond the range that can be sent throws and is not cut down.
        Assert.Throws<OverflowException>(() => front.SetValue("f", ulong.MaxValue, null));
        var refusal = Assert.Throws<ArgumentException>(() => front.SetValue("f", 'x', null));
        Assert.Equal("Unsupported value type: Char", refusal.Message);
    }

    [Fact]
    public void A_custom_action_has_one_handler()
    {
        var front = Make();
        var told = new List<CustomAction>();
        front.RegisterCustomActionHandler("open", told.Add);
        Assert.Throws<InvalidOperationException>(() => front.RegisterCustomActionHandler("open", _ => { }));
        // The refused second handler caused no call to the library, and the first one still
        // receives the action below.
        Assert.Single(m_Calls);
        front.OnCustomAction("""{"action":"open","data":{"a":"b"}}""");
        Assert.Equal("b", Assert.Single(told).Data!["a"]);
        // An action without a handler is an error, not a message to ignore.
        Assert.Throws<InvalidOperationException>(() => front.OnCustomAction("""{"action":"close"}"""));
    }

    [Fact]
    public void The_device_allows_nothing_at_first_and_answers_every_request()
    {
        // The handlers are attached after Create and still hear the first consent update, because
        // it is raised in a later frame.
        var front = (NativeVeskaCentralServices)new VeskaCentralServicesFactory()
            .Create(SceneObject.Create("Modules"), "", null);
        var told = new List<string?>();
        front.ConsentUpdateReceived += update => told.Add(
            $"{update.ConsentStatus.PersonalizationAccepted} {update.ConsentStatus.BehavioralAdsAccepted}");
        front.ShowConsentReceived += result => told.Add(result.Placement);
        front.Show("launch");
        front.GetTag("tag", "current", (tag, _) => told.Add(tag), _ => { });
        front.CheckState((_, error) => told.Add(error));
        front.RequestAccountOperation(AccountAction.QUERY, status => told.Add($"{status.Code}"), null);
        // All answers come from this one Step, in the order of the list below.
        Step(2);
        Assert.Equal(
            ["False False", "launch", "current", "E-mail addresses are not verified here.", "Success"], told);

        Assert.Equal(PrivacyApplyStatus.DOES_NOT_APPLY, front.GetPrivacyResponseStatus(PrivacyType.GDPR).applyStatus);
        Assert.Matches("^[0-9]{8}$", front.GetIdentityPin());
        // The pin must stay the same between calls, not be drawn anew each time.
        Assert.Equal(front.GetIdentityPin(), front.GetIdentityPin());
        Assert.Equal(-1, front.GetDeviceTier());
        front.Dispose();
        Step();
        // The variable still refers to an object. The comparison is true because the component's
        // own equality treats a destroyed one as null.
        Assert.True(front == null);
    }

    /// <summary>Creates a client whose calls are recorded, without the handle.</summary>
    private NativeVeskaCentralServices Make()
    {
        DeviceBridge.Instance.Classes[NativeVeskaCentralServices.DLLImportName] = () =>
        {
            var library = new DeviceObject { [Prefix + "createCentralServices"] = static _ => (nint)5 };
            foreach (var name in new[]
                {
                    "Tags_getTag", "Account_requestAccountOperation", "ProfileService_updateValue",
                    "registerCustomActionHandler", "destroy",
                })
            {
                library[Prefix + name] = arguments =>
                {
                    // Each recorded call has to pass on the handle that createCentralServices
                    // returned.
                    Assert.Equal((nint)5, arguments[0]);
                    m_Calls.Add($"{name} {string.Join(' ', arguments.Skip(1))}");
                    return null;
                };
            }
            return library;
        };
        var front = SceneObject.Create("Modules").AddComponent<NativeVeskaCentralServices>();
        front.Initialize("", null);
        return front;
    }
}
