/*
 * Sends the game's notifications to the desktop over D-Bus without making the caller wait. The
 * constructor starts Begin in the background, and until that has finished Show and Hide do
 * nothing. Notify keeps the id that the service answers with, which a later Show uses to replace
 * the notification and Hide to close it. A click arrives through OnChosen as a flag, which the
 * game polls with TakeChoice. Bus failures end in Try as a debug message.
 */
using System.Collections.Concurrent;
using System.Security;
using Marrowick.Engine;
using Tmds.DBus.Protocol;

namespace Marrowick.Desktop;

/// <summary>
/// Shows notifications through the D-Bus service of Linux desktops. Does nothing where that is missing.
/// </summary>
internal sealed class DesktopNotifier : INotifier, IDisposable
{
    private const string Service = "org.freedesktop.Notifications";
    private const string Path = "/org/freedesktop/Notifications";

    /// <summary>Identifier of the action for a click on the notification itself.</summary>
    private const string ClickAction = "default";

    /// <summary>
    /// Applies to connecting and to the question about capabilities separately. When it runs out,
    /// notifications stay unavailable.
    /// </summary>
    private static readonly TimeSpan s_Timeout = TimeSpan.FromSeconds(5);

    private readonly string m_Title;
    private readonly string m_Icon;
    /// <summary>
    /// Pairs of identifier and label, as the service expects them; here a single pair.
    /// </summary>
    private readonly string[] m_Actions;

    /// <summary>Ids that the service has assigned, by the game's ids.</summary>
    private readonly ConcurrentDictionary<int, uint> m_Shown = [];

    /// <summary>
    /// Null without a bus address. Then m_IsAvailable stays false, which is what the uses of m_Bus!
    /// rely on.
    /// </summary>
    private readonly DBusConnection? m_Bus;
    /// <summary>
    /// Volatile, like the flags below, because Begin and OnChosen may run on other threads than the
    /// callers.
    /// </summary>
    private volatile bool m_IsAvailable;
    private volatile bool m_TakesMarkup;
    private volatile bool m_WasChosen;

    /// <summary>Connects in the background.</summary>
    /// <param name="bus">Address of the message bus; null when there is none.</param>
    /// <param name="title">Name of the game.</param>
    /// <param name="icon">Path of the game's icon.</param>
    public DesktopNotifier(string? bus, string title, string icon)
    {
        (m_Title, m_Icon, m_Actions) = (title, icon, [ClickAction, title]);
        if (string.IsNullOrEmpty(bus))
            return;
        m_Bus = new DBusConnection(bus);
        // Not awaited, so the constructor returns at once; Try deals with a failed connection.
        _ = Try(Begin(m_Bus));
    }

    public bool IsAvailable => m_IsAvailable;

    public void Show(int id, string title, string text)
    {
        if (m_IsAvailable)
            _ = Try(Notify(m_Bus!, id, title, text));
    }

    public void Hide(int id)
    {
        // Removing the id first means that it is closed only once, and that a later Show with it
        // opens a new notification.
        if (m_IsAvailable && m_Shown.TryRemove(id, out var given))
            _ = Try(m_Bus!.CallMethodAsync(WriteClose(m_Bus, given)));
    }

    public bool TakeChoice()
    {
        if (!m_WasChosen)
            return false;
        // Resets the flag, so a click is reported once; several clicks between two polls count as
        // one.
        m_WasChosen = false;
        return true;
    }

    public void Dispose()
    {
        // Cleared first so that later calls to Show and Hide no longer reach the disposed
        // connection.
        m_IsAvailable = false;
        m_Bus?.Dispose();
    }

    private static async Task Try(Task call)
    {
        try
        {
            await call;
        }
        catch (Exception fault) when (fault is DBusExceptionBase or IOException or TimeoutException
            or ObjectDisposedException or OperationCanceledException)
        {
            Log.Debug($"The desktop shows no notices: {fault.Message}");
        }
    }

    private async Task Begin(DBusConnection bus)
    {
        await bus.ConnectAsync().AsTask().WaitAsync(s_Timeout);
        var abilities = await bus.CallMethodAsync(
            WriteCall(bus, "GetCapabilities"),
            static (Message message, object? _) => message.GetBodyReader().ReadArrayOfString()).WaitAsync(s_Timeout);
        // Has to be known before m_IsAvailable is set, since Notify decides by it whether to
        // escape the text.
        m_TakesMarkup = abilities.Contains("body-markup");
        // Watching starts before anything can be shown, so that a click on the first notification
        // is not missed.
        await bus.WatchSignalAsync<uint>(
            Service, Path, Service, "ActionInvoked",
            static (Message message, object? _) => message.GetBodyReader().ReadUInt32(),
            (Action<Notification<uint>>)OnChosen,
            ObserverFlags.None);
        m_IsAvailable = true;
    }

    private void OnChosen(Notification<uint> choice)
    {
        // The signal also reports clicks on other programs' notifications, so only ids that were
        // given to this game count.
        if (choice.HasValue && m_Shown.Values.Contains(choice.Value))
            m_WasChosen = true;
    }

    /// <summary>
    /// An id not shown yet gives 0, which asks for a new notification. If the service answers 17,
    /// the next Show with that id sends 17 and replaces it. Text is escaped only where markup is
    /// understood; elsewhere the escapes would be visible.
    /// </summary>
    private async Task Notify(DBusConnection bus, int id, string title, string text) =>
        m_Shown[id] = await bus.CallMethodAsync(
            WriteNotify(bus, m_Shown.GetValueOrDefault(id), title, m_TakesMarkup ? SecurityElement.Escape(text) : text),
            static (Message message, object? _) => message.GetBodyReader().ReadUInt32());

    private MessageBuffer WriteNotify(DBusConnection bus, uint replaced, string title, string text)
    {
        // With -1 the service itself decides how long the notification stays.
        const int timeOfService = -1;
        using var writer = bus.GetMessageWriter();
        // The signature fixes the number, types and order of the writes below; change them only
        // together.
        writer.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
        writer.WriteString(m_Title);
        writer.WriteUInt32(replaced);
        writer.WriteString(m_Icon);
        writer.WriteString(title);
        writer.WriteString(text);
        writer.WriteArray(m_Actions);
        writer.WriteDictionary(Array.Empty<KeyValuePair<string, VariantValue>>());
        writer.WriteInt32(timeOfService);
        return writer.CreateMessage();
    }

    private static MessageBuffer WriteClose(DBusConnection bus, uint given)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Path, Service, "CloseNotification", "u");
        writer.WriteUInt32(given);
        return writer.CreateMessage();
    }

    /// <summary>
    /// For methods without arguments: no signature and no body.
    /// </summary>
    private static MessageBuffer WriteCall(DBusConnection bus, string member)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, Path, Service, member);
        return writer.CreateMessage();
    }
}
