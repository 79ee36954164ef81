namespace Marrowick.Engine;

/// <summary>How authored data treats a type.</summary>
internal enum ValueKind
{
    /// <summary>Cannot be authored: delegates, entities, and whatever exists only while the game runs.</summary>
    None,

    /// <summary>Copied as it is: numbers, text, enumerations, vectors and other small values.</summary>
    Plain,

    /// <summary>Objects, components and assets: referred to, never owned by the field.</summary>
    Reference,

    /// <summary>A class or struct of the game with authored fields of its own.</summary>
    Record,

    Array,

    List,

    /// <summary>An interface or abstract class: what the value is decides.</summary>
    Open,
}
