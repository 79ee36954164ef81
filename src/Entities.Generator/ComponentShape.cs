namespace Marrowick.Entities.Generator;

internal enum ComponentShape
{
    /// <summary>Wrongly declared, which is reported: keeps its place in the table and gets nothing.</summary>
    Broken,

    /// <summary>A base of other components: no entity carries it.</summary>
    Abstract,

    Flag,
    Data,

    /// <summary>The generated list of those who listen to another component.</summary>
    Listener,
}
