/*
 * Checks two parts of the device bridge: messages sent to a component by object and method name,
 * and local frames around a call. Front receives the messages and keeps the last count it could
 * read.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class DeviceBridgeTests : GameTest
{
    /// <summary>
    /// One text is cut short, one has a second value after its end, and one holds a number too
    /// large for Int32.
    /// </summary>
    [Theory]
    [InlineData("{\"count\":")]
    [InlineData("[]{}")]
    [InlineData("{\"count\":99999999999}")]
    public void An_unreadable_message_is_logged_once_and_the_next_one_arrives(string message)
    {
        var errors = new List<string>();
        Log.Book.Written += (_, text) => errors.Add(text);
        ExpectError("Front on");
        var front = SceneObject.Create("Modules").AddComponent<Front>();

        DeviceBridge.Instance.SendMessage("Modules", nameof(Front.OnCount), message);
        DeviceBridge.Instance.SendMessage("Modules", nameof(Front.OnCount), "{\"count\":3}");
        // Messages wait for a later frame, so nothing has arrived yet.
        Assert.Equal(0, front.Count);
        Step(2);
        Assert.Equal(3, front.Count);
        Assert.Single(errors, text => text.Contains("Front on"));
    }

    [Fact]
    public void A_local_frame_ends_also_after_a_failure()
    {
        // Frames left open by these failures would add up towards the limit that Nest runs into.
        for (var i = 0; i < 100; i++)
            Assert.Throws<IOException>(() => JniUtil.CallInLocalFrame(() => throw new IOException()));
        Assert.Equal(5, JniUtil.CallInLocalFrame(() => 5));
        var fault = Assert.Throws<InvalidOperationException>(Nest);
        Assert.Equal("Can't create a local frame", fault.Message);
        Assert.Equal(5, JniUtil.CallInLocalFrame(() => 5));
    }

    private static void Nest() => JniUtil.CallInLocalFrame(Nest);

    private sealed class Front : Component
    {
        public int Count { get; private set; }

        public void OnCount(string json) => Count = AJson.ParseString(json)["count"].AsInt32();
    }
}
