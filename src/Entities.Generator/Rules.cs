/*
 * Defines the diagnostics for wrong context and component declarations, each with a fixed id and a
 * message format. TableReader picks a descriptor and passes the names for its placeholders,
 * Problem keeps both together with a Place, and ToDiagnostic fills them in. The names must be
 * passed in the order of {0}, {1} and {2}. The compiler does not compare them with the message, so
 * changing a placeholder means checking the calls that report the rule.
 */
using Microsoft.CodeAnalysis;

namespace Marrowick.Entities.Generator;

/// <summary>Errors that the generator reports.</summary>
internal static class Rules
{
    public static readonly DiagnosticDescriptor ContextClass = Rule(
        "ENT001", "A context is a class like GameContext, directly in a namespace and without type parameters");

    public static readonly DiagnosticDescriptor TypeOf = Rule(
        "ENT002", "List each component on its own as typeof(…)");

    public static readonly DiagnosticDescriptor Component = Rule(
        "ENT003", "{0} stands in the table of {1}, so it must be a class that implements IComponent");

    public static readonly DiagnosticDescriptor ListedTwice = Rule(
        "ENT004", "{0} stands in this table already");

    /// <summary>
    /// Serves three cases in TableReader: two classes with the same entry name, a member name that
    /// the entity already has, and two fields with the same parameter name. The last case passes
    /// "another field" for {2}.
    /// </summary>
    public static readonly DiagnosticDescriptor NameTaken = Rule(
        "ENT005", "{0} needs another name, because '{1}' is taken by {2}");

    public static readonly DiagnosticDescriptor Visibility = Rule(
        "ENT006", "{0} must be as visible as {1}, whose entities carry it");

    public static readonly DiagnosticDescriptor Constructor = Rule(
        "ENT007", "{0} needs a constructor without parameters that is public or internal");

    public static readonly DiagnosticDescriptor Field = Rule(
        "ENT008", "The accessors set public fields only: make {0}.{1} one that can be written, or mark it [Derived]");

    public static readonly DiagnosticDescriptor DataKind = Rule(
        "ENT009", "{0} has fields, so it is data without [DataKind]");

    public static readonly DiagnosticDescriptor MissingListener = Rule(
        "ENT010", "{0} is marked [ChangeEvent], so typeof({1}), which is generated, must stand in this table too");

    public static readonly DiagnosticDescriptor MissingEvent = Rule(
        "ENT011", "{0} is generated only if {1} is marked [ChangeEvent] and stands in this table too");

    public static readonly DiagnosticDescriptor SharedEvent = Rule(
        "ENT012", "{0} is marked [ChangeEvent], so it can stand in one table only, and {1} has it already");

    private static DiagnosticDescriptor Rule(string id, string message) =>
        new(id, "Wrong declaration of a context or component", message, "Entities", DiagnosticSeverity.Error, true);
}
