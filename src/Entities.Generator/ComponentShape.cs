namespace Marrowick.Entities.Generator;

internal enum ComponentShape
{
    /// <summary>Declared incorrectly, which is reported. Keeps its index, but no code is generated.</summary>
    Broken,

    /// <summary>A base class of other components, which no entity has.</summary>
    Abstract,

    Flag,
    Data,

    /// <summary>The generated list of listeners to another component.</summary>
    Listener,
}
