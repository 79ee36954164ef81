/*
 * Turns the arguments of a table attribute into a ContextModel for code generation, and gathers
 * problems instead of stopping at the first. Read checks the context class, builds a reader for
 * this one table and starts ReadTable, which sends the entries through ReadEntry in table order.
 * The entries share the reader's collections, so an earlier entry keeps a contested name and the
 * later one is refused. A refused entry still yields a component, of shape Broken, so that reading
 * can go on. A reader serves one table, because nothing resets this state.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Marrowick.Entities.Generator;

/// <summary>Reads a component table with its components, and collects all errors.</summary>
internal sealed class TableReader
{
    private const string ListenerEnding = "ListenerComponent";

    private static readonly string[] s_NeededUsings =
        ["using System;", "using System.Collections.Generic;", "using Marrowick.Entities;"];

    private readonly INamedTypeSymbol m_Context;
    private readonly Entry[] m_Entries;
    private readonly Symbols m_Symbols;
    private readonly TypeNames m_TypeNames;

    /// <summary>Names of the listener components to be generated.</summary>
    private readonly HashSet<string> m_Listeners;

    /// <summary>Owner of each member name of the entity.</summary>
    private readonly Dictionary<string, string> m_Members;

    private readonly Dictionary<string, Entry> m_EntriesByName = [];
    /// <summary>
    /// A set, because two components with a common base class both read its fields and can report
    /// the same problem twice.
    /// </summary>
    private readonly HashSet<Problem> m_Problems = [];
    private readonly List<EventEntry> m_Events = [];

    private TableReader(INamedTypeSymbol context, Entry[] entries, SemanticModel semantics, int position)
    {
        m_Context = context;
        m_Entries = entries;
        m_Symbols = new Symbols(semantics.Compilation);
        m_TypeNames = new TypeNames(semantics, position, Symbols.Visibility(context));
        m_Members = m_Symbols.EntityMembers.ToDictionary(name => name, _ => "Entity");
        // Collected before any entry is read, because a listener component may stand in the table
        // ahead of the component whose changes it follows.
        m_Listeners = [.. entries
            .Where(entry => entry.Type is not null && m_Symbols.ChangeEventOf(entry.Type) is not null)
            .Select(entry => entry.Name + ListenerEnding)];
    }

    public static Table Read(GeneratorAttributeSyntaxContext source, CancellationToken cancellation)
    {
        var context = (INamedTypeSymbol)source.TargetSymbol;
        var table = source.Attributes[0];
        // The compiler reports a second table, which another part of the class may have.
        var first = context.GetAttributes().First(attribute =>
            SymbolEqualityComparer.Default.Equals(attribute.AttributeClass, table.AttributeClass));
        if (table != first) return new Table(null, new([]), new([]));

        var name = ((ClassDeclarationSyntax)source.TargetNode).Identifier;
        bool isPlain = context is { ContainingType: null, IsStatic: false, IsGenericType: false }
            && !context.ContainingNamespace.IsGlobalNamespace;
        // Without returns the name unchanged both for "Game", which lacks the suffix, and for
        // "Context", which is nothing else, so both are refused. "GameContext" gives "Game" and
        // passes.
        if (!isPlain || context.Name.Without("Context") == context.Name)
        {
            var problem = new Problem(Rules.ContextClass, Place.Of(name.GetLocation()), new([]));
            return new Table(null, new([problem]), new([]));
        }

        var syntax = (AttributeSyntax)table.ApplicationSyntaxReference!.GetSyntax(cancellation);
        // An attribute without arguments gives an empty table, which is valid.
        var entries = (syntax.ArgumentList?.Arguments ?? [])
            .Select(argument => Entry.Read(argument, source.SemanticModel))
            .ToArray();
        // Type names are shortened as they can be written at this position. The model therefore
        // carries the file's using directives as well, or the short names might not resolve in
        // generated code.
        var reader = new TableReader(context, entries, source.SemanticModel, name.SpanStart);
        return reader.ReadTable(ReadUsings(source.SemanticModel), cancellation);
    }

    /// <summary>
    /// Returns the using directives of the file, except invalid ones, which would repeat their error in generated code.
    /// </summary>
    private static IEnumerable<string> ReadUsings(SemanticModel semantics) =>
        ((CompilationUnitSyntax)semantics.SyntaxTree.GetRoot()).Usings
            .Where(directive => directive.GlobalKeyword == default
                && !directive.ContainsDiagnostics
                && semantics.GetSymbolInfo(directive.NamespaceOrType).Symbol is not null)
            .Select(directive => directive.ToString())
            .Union(s_NeededUsings);

    private Table ReadTable(IEnumerable<string> usings, CancellationToken cancellation)
    {
        var components = new List<ComponentModel>();
        foreach (var entry in m_Entries)
        {
            cancellation.ThrowIfCancellationRequested();
            components.Add(ReadEntry(entry));
        }

        // The fourth argument is true when the class declares a constructor itself; the implicit
        // default constructor does not count.
        var model = new ContextModel(
            m_Context.Name.Without("Context"),
            m_Context.ContainingNamespace.ToDisplayString(),
            m_Context.DeclaredAccessibility == Accessibility.Public ? "public" : "internal",
            m_Context.InstanceConstructors.Any(constructor => !constructor.IsImplicitlyDeclared),
            new([.. usings]),
            new([.. components]));
        // Must come after the loop, since reading the entries fills both collections.
        return new Table(model, new([.. m_Problems]), new([.. m_Events]));
    }

    private ComponentModel ReadEntry(Entry entry)
    {
        // Checked before the lookup by name, so that several unreadable entries are not reported
        // as duplicates of each other.
        if (entry.ClassName == "") return Refuse(entry, Rules.TypeOf, entry.Place);

        // The same class twice is a repetition; different classes with one name, such as from two
        // namespaces, are a conflict. Unknown classes have a null Type and compare equal, so they
        // count as a repetition.
        if (m_EntriesByName.TryGetValue(entry.Name, out var first))
        {
            return SymbolEqualityComparer.Default.Equals(first.Type, entry.Type)
                ? Refuse(entry, Rules.ListedTwice, entry.Place, entry.ClassName)
                : Refuse(entry, Rules.NameTaken, entry.Declaration, entry.ClassName, entry.Name, first.ClassName);
        }

        // Registered even if the entry turns out to be broken, so later entries with this name are
        // still refused.
        m_EntriesByName.Add(entry.Name, entry);

        // Comes before the check of Type, because a class yet to be generated has no symbol, or an
        // incomplete one if part of it is handwritten.
        if (m_Listeners.Contains(entry.ClassName)) return Claim(entry, ReadListener(entry));
        if (entry.Type is not null) return ReadComponent(entry, entry.Type);

        // The compiler reports unknown classes, but its message does not help for a listener component that should have
        // been generated.
        string changed = entry.ClassName.Without(ListenerEnding);
        // PositionListenerComponent is shortened to Position, and the message then asks for
        // PositionComponent. A name without the ending is left to the compiler's own error.
        return changed == entry.ClassName
            ? Broken(entry)
            : Refuse(entry, Rules.MissingEvent, entry.Place, entry.ClassName, $"{changed}Component");
    }

    private ComponentModel ReadListener(Entry entry) => new(
        entry.Name,
        entry.ClassName,
        ComponentShape.Listener,
        new([new FieldModel("value", $"List<I{entry.Name}>")]),
        // Another part of the generated class can have the attribute.
        IsUnique: entry.Type is not null && m_Symbols.IsUnique(entry.Type));

    private ComponentModel ReadComponent(Entry entry, INamedTypeSymbol type)
    {
        // Read before the class is checked, so that the event is recorded even if the class is
        // refused.
        var changeEvent = ReadEvent(entry, type);
        if (!CheckClass(entry, type))
        {
            // Generates the listeners anyway, to avoid further errors about them.
            return changeEvent is null
                ? Broken(entry)
                : Broken(entry) with { Fields = new([.. ReadFields(type)]), Event = changeEvent };
        }

        // ReadFields is an iterator that reports problems while it runs, so it has to be
        // enumerated to the end, and just once.
        var fields = ReadFields(type).ToArray();
        bool isDataKind = m_Symbols.IsDataKind(type);
        if (isDataKind && fields.Length > 0) Report(Rules.DataKind, entry.Declaration, type.Name);
        // Abstract takes precedence over the fields. A class with only static or [Derived] fields
        // has none here, so it is a Flag unless marked [DataKind].
        var shape = type.IsAbstract ? ComponentShape.Abstract
            : fields.Length == 0 && !isDataKind ? ComponentShape.Flag
            : ComponentShape.Data;
        return Claim(entry, new(
            entry.Name,
            m_TypeNames.Of(type),
            shape,
            new(fields),
            m_Symbols.IsUnique(type),
            m_Symbols.HasCapitalName(type),
            changeEvent));
    }

    /// <summary>Reports a class that cannot be a component.</summary>
    private bool CheckClass(Entry entry, INamedTypeSymbol type)
    {
        // Reports the first failure only. An internal component (1) in a public context (2) fails
        // the second check. Abstract classes need no constructor that generated code can call.
        if (!m_Symbols.IsComponent(type))
            Report(Rules.Component, entry.Declaration, type.Name, m_Context.Name);
        else if (Symbols.Visibility(type) < Symbols.Visibility(m_Context))
            Report(Rules.Visibility, entry.Declaration, type.Name, m_Context.Name);
        else if (!type.IsAbstract && !m_Symbols.CanMake(type))
            Report(Rules.Constructor, entry.Declaration, type.Name);
        else
            return true;
        return false;
    }

    /// <summary>Returns the class's own fields first, then those of its base classes.</summary>
    private IEnumerable<FieldModel> ReadFields(INamedTypeSymbol component)
    {
        // Shared by the whole chain of base classes. As the walk starts at the component, its own
        // field keeps a parameter name and the inherited one is reported.
        var parameters = new HashSet<string>();
        for (var type = component; type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetMembers().OfType<IFieldSymbol>())
            {
                // The backing field of an auto-property stands for the property, whose attributes,
                // name and location are the ones that count.
                var member = field.AssociatedSymbol ?? field;
                if (field.IsStatic || field.Name == "" || m_Symbols.IsDerived(member)) continue;
                var model = new FieldModel(Names.Escape(field.Name), m_TypeNames.Of(field.Type));
                bool isSettable = field is { DeclaredAccessibility: Accessibility.Public, IsReadOnly: false };
                // Add runs only for settable fields, so a private field does not occupy a
                // parameter name. Fields that fail here are reported if they are in source; those
                // from a referenced assembly are skipped silently.
                if (isSettable && parameters.Add(model.Parameter))
                    yield return model;
                else if (member.Locations[0] is not { IsInSource: true } location)
                    continue;
                else if (isSettable)
                    Report(Rules.NameTaken, Place.Of(location), field.Name, model.Parameter, "another field");
                else
                    Report(Rules.Field, Place.Of(location), type.Name, member.Name);
            }
        }
    }

    private ChangeEvent? ReadEvent(Entry entry, INamedTypeSymbol type)
    {
        if (m_Symbols.ChangeEventOf(type) is not { } changeEvent) return null;
        string listener = entry.Name + ListenerEnding;
        // Searches all entries rather than m_EntriesByName, which does not yet hold those further
        // down the table.
        bool hasListener = m_Entries.Any(other => other.ClassName == listener);
        m_Events.Add(new(type.Name, m_Context.Name, hasListener, entry.Place));
        // The event system uses the accessors of the listener component.
        return hasListener ? changeEvent : changeEvent with { OwnSystem = true };
    }

    /// <summary>Reports members whose names already exist on the entity.</summary>
    private ComponentModel Claim(Entry entry, ComponentModel component)
    {
        // All names are checked before the first is added, so a refused component leaves none
        // behind. Names inherited from Entity or object, such as ToString, are taken from the
        // start.
        foreach (string member in component.Members)
        {
            if (m_Members.TryGetValue(member, out string owner))
                return Refuse(entry, Rules.NameTaken, entry.Declaration, entry.ClassName, member, owner);
        }

        foreach (string member in component.Members) m_Members.Add(member, entry.ClassName);
        return component;
    }

    private ComponentModel Refuse(Entry entry, DiagnosticDescriptor rule, Place place, params string[] names)
    {
        Report(rule, place, names);
        return Broken(entry);
    }

    private void Report(DiagnosticDescriptor rule, Place place, params string[] names) =>
        m_Problems.Add(new Problem(rule, place, new(names)));

    /// <summary>
    /// Keeps the entry's name but has no fields and uses IComponent as its type, so nothing depends
    /// on the faulty class.
    /// </summary>
    private static ComponentModel Broken(Entry entry) =>
        new(entry.Name, "IComponent", ComponentShape.Broken, new([]));
}
