namespace Marrowick.Game;

/// <summary>
/// An ability with numbers, which venues may set otherwise: beside "percent" there may be "v3_percent" for venue 3.
/// </summary>
public abstract class AVenueOverrideAbility<T> : CharacterAbility where T : AVenueOverrideAbility<T>, new()
{
    private int m_VenueId;

    // By venue id.
    private T[] m_VenueOverrides = [];

    /// <summary>Reads the numbers under these keys, which stand in the order of the ability's own.</summary>
    protected abstract void ParseVars(DictParser parser, string[] keys);
}
