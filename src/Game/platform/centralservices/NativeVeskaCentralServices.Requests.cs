/*
 * Sends requests to the library and keeps the callbacks that its later messages are matched with.
 * Each request method checks its arguments, stores the callback and only then makes the call, so
 * that an answer arriving during the call already finds it. One counter supplies the ids for all
 * maps, and m_Lock guards the access to them. The message handlers invoke a callback after Find
 * has released the lock, so a slow callback does not hold up other requests.
 */
using System.Globalization;

namespace Marrowick.Game;

/// <summary>
/// Asynchronous requests, each with its own id. Callbacks are kept, as a request may have several responses.
/// </summary>
public sealed partial class NativeVeskaCentralServices
{
    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, TagCallback> m_TagDelegates = [];
    private readonly Dictionary<string, PayloadCallback> m_PayloadDelegates = [];
    private readonly Dictionary<string, CustomActionHandler> m_CustomActionHandlers = [];
    private readonly Dictionary<string, EVSCallback> m_EVSDelegates = [];
    private readonly Dictionary<string, AccountCallback> m_AccountDelegates = [];
    private long m_IDCounter;

    /// <exception cref="InvalidOperationException">The action already has a handler.</exception>
    public void RegisterCustomActionHandler(string action, CustomActionHandler h)
    {
        ArgumentException.ThrowIfNullOrEmpty(action);
        ArgumentNullException.ThrowIfNull(h);
        lock (m_Lock)
        {
            // TryAdd keeps the first handler, and a second registration throws before the library
            // is told.
            if (!m_CustomActionHandlers.TryAdd(action, h))
                throw new InvalidOperationException($"Handler for {action} has already been registered");
        }
        Call("registerCustomActionHandler", action, SceneObject.Name);
    }

    public void GetTag(string tagName, string? currentTag, TagCallback tagCallback, PayloadCallback payloadCallback)
    {
        ArgumentNullException.ThrowIfNull(tagName);
        ArgumentNullException.ThrowIfNull(tagCallback);
        ArgumentNullException.ThrowIfNull(payloadCallback);
        var id = MakeId();
        // Tag and payload callbacks share one id and are added under one lock, so no message can
        // find just one of them.
        lock (m_Lock)
        {
            m_TagDelegates.Add(id, tagCallback);
            m_PayloadDelegates.Add(id, payloadCallback);
        }
        Call("Tags_getTag", id, tagName, currentTag, SceneObject.Name);
    }

    public void RequestPin(string email, EVSCallback callback)
    {
        ArgumentNullException.ThrowIfNull(email);
        ArgumentNullException.ThrowIfNull(callback);
        Call("EVS_requestPin", Register(m_EVSDelegates, callback), email, SceneObject.Name);
    }

    public void VerifyPin(string pin, string email, EVSCallback callback)
    {
        ArgumentNullException.ThrowIfNull(pin);
        ArgumentNullException.ThrowIfNull(email);
        ArgumentNullException.ThrowIfNull(callback);
        Call("EVS_verifyPin", Register(m_EVSDelegates, callback), pin, email, SceneObject.Name);
    }

    public void CheckState(EVSCallback callback)
    {
        ArgumentNullException.ThrowIfNull(callback);
        Call("EVS_checkState", Register(m_EVSDelegates, callback), SceneObject.Name);
    }

    public void RequestAccountOperation(
        AccountAction action, AccountCallback callback, IReadOnlyDictionary<string, string>? extraIds)
    {
        ArgumentNullException.ThrowIfNull(callback);
        var id = Register(m_AccountDelegates, callback);
        // Null extraIds travel as a null argument, not as JSON.
        Call("Account_requestAccountOperation", id, (int)action, JSONArg(extraIds), SceneObject.Name);
    }

    /// <summary>
    /// The first id is 1; the atomic increment keeps ids distinct across threads, so Add does not
    /// meet a duplicate key.
    /// </summary>
    private string MakeId() => Interlocked.Increment(ref m_IDCounter).ToString(CultureInfo.InvariantCulture);

    private string Register<T>(Dictionary<string, T> callbacks, T callback)
    {
        var id = MakeId();
        lock (m_Lock)
            callbacks.Add(id, callback);
        return id;
    }

    private T? Find<T>(Dictionary<string, T> callbacks, string? id) where T : class
    {
        // A null id is answered without a lookup, since the dictionary throws on a null key. The
        // callback stays stored for further messages.
        lock (m_Lock)
            return id is null ? null : callbacks.GetValueOrDefault(id);
    }
}
