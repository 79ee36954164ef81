namespace Marrowick.Engine;

/// <summary>What must be done anew after a change of a text; each includes the ones before it.</summary>
internal enum TextChange
{
    None,
    Look,
    Lines,
    Words,
}
