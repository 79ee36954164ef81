namespace Marrowick.Engine;

/// <summary>Masks that are drawn together, before what is seen through them. Only their alpha counts.</summary>
internal sealed class MaskSheet
{
    private readonly List<Box> m_Places = [];

    public Shape Shape { get; } = new();

    public void Clear()
    {
        Shape.Clear();
        m_Places.Clear();
    }

    /// <returns>False when another mask lies there already.</returns>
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
