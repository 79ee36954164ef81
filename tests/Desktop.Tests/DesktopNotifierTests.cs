/*
 * Runs the notifier against a private dbus-daemon, on which NotificationService plays the
 * desktop's part. The service writes incoming calls as lines of text into a queue, and the test
 * waits for the expected line. The order matters: the notifier is first tried with no service on
 * the bus, then the service takes its well-known name, and only then are notices shown, chosen,
 * replaced and hidden. Until does the waiting, because calls and signals arrive at their own pace.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace Marrowick.Desktop.Tests;

/// <summary>Uses a message bus of its own with a small notification service.</summary>
public sealed class DesktopNotifierTests
{
    private static readonly TimeSpan s_Patience = TimeSpan.FromSeconds(20);

    [FactWithBus]
    public async Task Notices_come_up_on_the_desktop_and_call_the_player_back()
    {
        // With --nofork the daemon stays the process started here, so Kill at the end reaches it.
        // Its address comes as a line on standard output.
        using var daemon = Process.Start(new ProcessStartInfo(
            "dbus-daemon", ["--session", "--nofork", "--nosyslog", "--print-address=1"])
        {
            RedirectStandardOutput = true,
        })!;
        try
        {
            var address = (await daemon.StandardOutput.ReadLineAsync().WaitAsync(s_Patience))!;
            using (var alone = new DesktopNotifier(address, "Marrowick", ""))
            {
                // Time enough to connect, so that the answer below is about the missing service
                // and not about a connection still being made.
                await Task.Delay(500);
                Assert.False(alone.IsAvailable);
            }

            using var bus = new DBusConnection(address);
            await bus.ConnectAsync();
            var service = new NotificationService(bus);
            // The handler is in place before the name is requested, so whoever sees the name
            // appear also gets answers.
            bus.AddMethodHandler(service);
            await bus.RequestNameAsync("org.freedesktop.Notifications");
            using var notifier = new DesktopNotifier(address, "Marrowick", "icon.png");
            await Until(() => notifier.IsAvailable);

            notifier.Show(7, "Energy", "5 < 30");
            // The 0 says that no earlier notification is replaced. The body arrives escaped, since
            // the service claims to understand markup, and "default Marrowick" is the one action,
            // its key and its label.
            await Until(() => service.Calls.Contains("Notify Marrowick 0 icon.png Energy 5 &lt; 30 default Marrowick"));
            Assert.False(notifier.TakeChoice());
            // Waits until the service has answered and the notification is known.
            await Task.Delay(200);
            service.Choose(41);
            await Until(notifier.TakeChoice);
            notifier.Show(7, "Energy", "full");
            // The caller's number is still 7, but the notice now replaces 41, the number that the
            // service gave in its first answer.
            await Until(() => service.Calls.Contains("Notify Marrowick 41 icon.png Energy full default Marrowick"));
            notifier.Hide(7);
            await Until(() => service.Calls.Contains("CloseNotification 41"));
        }
        finally
        {
            daemon.Kill();
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData("unix:path=/nowhere/at/all")]
    public async Task A_machine_without_a_bus_shows_none(string? address)
    {
        using var notifier = new DesktopNotifier(address, "Marrowick", "");
        await Task.Delay(100);
        notifier.Show(1, "", "");
        notifier.Hide(1);
        Assert.False(notifier.IsAvailable || notifier.TakeChoice());
    }

    private static async Task Until(Func<bool> holds)
    {
        // Tests the condition before the first delay, so one that holds already costs no time. One
        // that never holds fails the assertion after 20 s instead of hanging the run.
        for (var watch = Stopwatch.StartNew(); !holds(); await Task.Delay(20))
            Assert.True(watch.Elapsed < s_Patience);
    }

    private sealed class FactWithBusAttribute : FactAttribute
    {
        /// <summary>
        /// Setting Skip makes the framework report the test as skipped. The daemon is looked for in
        /// the folders of PATH, and an unset PATH counts as empty.
        /// </summary>
        public FactWithBusAttribute()
        {
            var folders = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator);
            if (!folders.Any(static folder => File.Exists(Path.Combine(folder, "dbus-daemon"))))
                Skip = "This machine has no dbus-daemon.";
        }
    }

    private sealed class NotificationService(DBusConnection bus) : IPathMethodHandler
    {
        private const string Interface = "org.freedesktop.Notifications";
        private const uint Id = 41;

        /// <summary>
        /// Concurrent, because the connection may add calls on another thread while the test
        /// searches the queue.
        /// </summary>
        public ConcurrentQueue<string> Calls { get; } = [];

        public string Path => "/org/freedesktop/Notifications";

        public bool HandlesChildPaths => false;

        public ValueTask HandleMethodAsync(MethodContext context)
        {
            var reader = context.Request.GetBodyReader();
            switch (context.Request.MemberAsString)
            {
                case "GetCapabilities":
                    using (var answer = context.CreateReplyWriter("as"))
                    {
                        answer.WriteArray(new[] { "body", "body-markup" });
                        context.Reply(answer.CreateMessage());
                    }
                    break;
                case "Notify":
                    // The reader only moves forward, so the values have to be read in the order of
                    // the message: program, replaced number, icon, title, body, actions.
                    // Interpolated strings are evaluated from left to right, which keeps that
                    // order. What follows the actions is not read.
                    var start = $"Notify {reader.ReadString()} {reader.ReadUInt32()} {reader.ReadString()}";
                    var text = $"{reader.ReadString()} {reader.ReadString()}";
                    Calls.Enqueue($"{start} {text} {string.Join(' ', reader.ReadArrayOfString())}");
                    using (var answer = context.CreateReplyWriter("u"))
                    {
                        answer.WriteUInt32(Id);
                        context.Reply(answer.CreateMessage());
                    }
                    break;
                case "CloseNotification":
                    Calls.Enqueue($"CloseNotification {reader.ReadUInt32()}");
                    break;
            }
            return default;
        }

        /// <summary>Simulates a click on the notification.</summary>
        public void Choose(uint id)
        {
            using var writer = bus.GetMessageWriter();
            writer.WriteSignalHeader(null, Path, Interface, "ActionInvoked", "us");
            writer.WriteUInt32(id);
            // The key of the action that the notifier offered in its Notify call.
            writer.WriteString("default");
            bus.TrySendMessage(writer.CreateMessage());
        }
    }
}
