namespace Marrowick.Engine;

/// <summary>Work to be repeated after a change of a text; each value includes the ones before it.</summary>
internal enum TextChange
{
    None,
    Look,
    Lines,
    Words,
}
