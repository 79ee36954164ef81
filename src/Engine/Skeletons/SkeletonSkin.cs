namespace Marrowick.Engine;

/// <summary>A set of pictures for slots, by slot and name.</summary>
public sealed partial class SkeletonSkin
{
    public string Name = "";

    [Authored] private List<SkeletonPicture> m_Pictures = [];

    public IReadOnlyList<SkeletonPicture> Pictures => m_Pictures;

    public SkeletonPicture? Find(int slot, string name)
    {
        foreach (var picture in m_Pictures)
        {
            if (picture.Slot == slot && picture.Name == name)
                return picture;
        }
        return null;
    }

    /// <summary>Replaces a picture with the same slot and name.</summary>
    public void Set(SkeletonPicture picture)
    {
        Remove(picture.Slot, picture.Name);
        m_Pictures.Add(picture);
    }

    public void Remove(int slot, string name) =>
        m_Pictures.RemoveAll(picture => picture.Slot == slot && picture.Name == name);

    public void Clear() => m_Pictures.Clear();

    /// <summary>Copies all pictures of another skin.</summary>
    public void Add(SkeletonSkin other)
    {
        foreach (var picture in other.m_Pictures.ToArray())
            Set(picture);
    }
}
