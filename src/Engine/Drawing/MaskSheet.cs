namespace Marrowick.Engine;

/// <summary>
/// Masks that are drawn onto one render target, before everything that uses them. Only their alpha matters.
/// </summary>
internal sealed class MaskSheet
{
    private readonly List<Box> m_Places = [];

    public Shape Shape { get; } = new();

    public void Clear()
    {
        Shape.Clear();
        m_Places.Clear();
    }

    /// <returns>False when the place overlaps another mask.</returns>
    public bool Take(in Box place)
    {
        foreach (var taken in m_Places)
        {
            if (place.Min.X < taken.Max.X && taken.Min.X < place.Max.X
                && place.Min.Y < taken.Max.Y && taken.Min.Y < place.Max.Y)
                return false;
        }
        m_Places.Add(place);
        return true;
    }
}
