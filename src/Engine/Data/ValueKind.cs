namespace Marrowick.Engine;

/// <summary>Ways in which authored data treats a type.</summary>
internal enum ValueKind
{
    /// <summary>Not authored: delegates, entities and run-time objects.</summary>
    None,

    /// <summary>Copied by value: numbers, strings, enumerations, vectors and other small values.</summary>
    Plain,

    /// <summary>Scene objects, components and assets, which a field refers to but does not own.</summary>
    Reference,

    /// <summary>A class or struct of the game with authored fields of its own.</summary>
    Record,

    Array,

    List,

    /// <summary>An interface or abstract class: the run-time class of the value decides.</summary>
    Open,
}
