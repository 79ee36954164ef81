/*
 * Finds marked functions and types by reflection and runs the functions on request. The
 * constructor scans the assemblies once, and the two Add methods sort what they find by kind;
 * after that the collections are only read. Calls are handed out as FeatureCall and settling rules
 * as methods, while grants, offers, news and additions are run here through Invoke, with the turn
 * as first argument.
 */
using System.Reflection;

namespace Marrowick.Server;

/// <summary>
/// All functions and types that features have marked: calls, listeners, additions to answers, item handlers and saved
/// state.
/// </summary>
internal sealed class Features
{
    /// <summary>
    /// Instance methods are included so that a mark on one is reported instead of overlooked.
    /// Inherited ones are left to the type that declares them, or they would be added twice.
    /// </summary>
    private const BindingFlags AllMethods =
        BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic
        | BindingFlags.DeclaredOnly;

    private readonly Dictionary<string, FeatureCall> m_Calls = [];
    private readonly Dictionary<string, MethodInfo> m_GrantRules = [];
    /// <summary>
    /// An item type without a rule here can be offered, whereas one without a grant rule makes
    /// Grant throw.
    /// </summary>
    private readonly Dictionary<string, MethodInfo> m_OfferRules = [];
    private readonly List<(AnswerPart Part, MethodInfo Method)> m_Additions = [];
    private readonly List<Listener> m_Listeners = [];
    private readonly List<(SettlesAttribute Mark, MethodInfo Method)> m_SettlingRules = [];
    private readonly Dictionary<Type, string> m_SavedNames = [];

    /// <param name="isReversed">Reverses the order of features that do not declare one.</param>
    public Features(IEnumerable<Assembly> assemblies, bool isReversed = false)
    {
        // Sorted, so that the order is the same in each run.
        var types = assemblies.SelectMany(assembly => assembly.GetTypes()).OrderBy(type => type.FullName);
        foreach (var type in isReversed ? types.Reverse() : types)
        {
            if (type.GetCustomAttribute<SavedAttribute>() is { } saved)
                Add(type, saved.Name);
            foreach (var method in type.GetMethods(AllMethods))
                Add(method);
        }
        // Puts each listener after those that its After names. If B waits for A and the list is B,
        // A, the chains are A, B and A, of which Distinct leaves A, B. Listeners must not wait for
        // each other in a circle, or FindChain would never end.
        m_Listeners = [.. m_Listeners.SelectMany(FindChain).Distinct()];
    }

    public FeatureCall? FindCall(string path) => m_Calls.GetValueOrDefault(path);

    public string NameOf(Type state) => m_SavedNames.TryGetValue(state, out var name)
        ? name
        : throw new InvalidOperationException($"{state} is not marked as saved.");

    /// <summary>Gives the item. Returns null, or the items to give in its place.</summary>
    public IEnumerable<ItemQuantity>? Grant(Turn turn, ItemQuantity item) =>
        m_GrantRules.TryGetValue(item.Type, out var rule)
            ? (IEnumerable<ItemQuantity>?)Invoke(rule, turn, item)
            : throw new InvalidOperationException($"No feature grants items of the type {item.Type}.");

    /// <inheritdoc cref="OffersAttribute"/>
    public bool CanOffer(Turn turn, ItemQuantity item) =>
        !m_OfferRules.TryGetValue(item.Type, out var rule) || (bool)Invoke(rule, turn, item)!;

    /// <summary>
    /// News also reaches listeners for its base types and interfaces, in the order that the
    /// constructor has fixed.
    /// </summary>
    public void Tell(Turn turn, object news)
    {
        foreach (var listener in m_Listeners)
        {
            if (listener.News.IsInstanceOfType(news))
                Invoke(listener.Method, turn, news);
        }
    }

    /// <summary>
    /// The functions run only while the result is enumerated, and again if it is enumerated twice.
    /// </summary>
    public IEnumerable<object?> AdditionsTo(AnswerPart part, Turn turn) =>
        m_Additions.Where(addition => addition.Part == part).Select(addition => Invoke(addition.Method, turn));

    /// <inheritdoc cref="SettlesAttribute"/>
    public IEnumerable<(SettlesAttribute Mark, MethodInfo Method)> SettlingRulesFor(RunKind kind) =>
        m_SettlingRules.Where(rule => rule.Mark.Kind == kind);

    /// <summary>
    /// Exceptions come through unwrapped, so that a RefusedException from a feature can be caught
    /// as such.
    /// </summary>
    internal static object? Invoke(MethodInfo method, params object?[] arguments) =>
        method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);

    /// <summary>The listener, preceded by all listeners that have to run before it.</summary>
    private IEnumerable<Listener> FindChain(Listener listener) =>
        m_Listeners
            .Where(other => other.News == listener.News && listener.After.Contains(other.Method.DeclaringType))
            .SelectMany(FindChain)
            .Append(listener);

    private void Add(Type state, string name)
    {
        // The dictionary refuses only a repeated type, so a repeated name has to be looked for.
        if (m_SavedNames.ContainsValue(name))
            throw new InvalidOperationException($"Two features save under the name {name}.");
        m_SavedNames.Add(state, name);
    }

    private void Add(MethodInfo method)
    {
        foreach (var mark in method.GetCustomAttributes())
        {
            switch (mark)
            {
                case CallAttribute call:
                    // Add throws on a repeated key, so a second function for the same path makes
                    // the constructor fail. The same holds for the item types below.
                    m_Calls.Add(call.Path, new FeatureCall(method, call.NeedsSession));
                    break;
                case ListenerAttribute listener:
                    // The type of the second parameter decides which news the function hears; the
                    // first is the turn.
                    m_Listeners.Add(new Listener(method.GetParameters()[1].ParameterType, listener.After, method));
                    break;
                case GrantsAttribute grants:
                    foreach (var type in grants.Types)
                        m_GrantRules.Add(type, method);
                    break;
                case OffersAttribute offers:
                    foreach (var type in offers.Types)
                        m_OfferRules.Add(type, method);
                    break;
                case AddsToAttribute addition:
                    m_Additions.Add((addition.Part, method));
                    break;
                case SettlesAttribute settles:
                    m_SettlingRules.Add((settles, method));
                    break;
                default:
                    // Skips the check below, as other attributes may stand on instance methods.
                    continue;
            }
            if (!method.IsStatic)
                throw new InvalidOperationException($"{method.DeclaringType}.{method.Name} has to be static.");
        }
    }

    private sealed record Listener(Type News, Type[] After, MethodInfo Method);
}
