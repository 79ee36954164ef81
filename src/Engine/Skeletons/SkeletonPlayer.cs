/*
 * Keeps a skeleton, its animation state and its materials for the components that forward to it.
 * Initialise creates skeleton and state as a pair, so either both are null or neither is. Update
 * then advances the state, and Fill adds the skeleton to a shape with the materials chosen for
 * that call. Without a skeleton, both do nothing.
 */
namespace Marrowick.Engine;

/// <summary>Shared implementation of the components that show a skeleton.</summary>
internal sealed class SkeletonPlayer
{
    private readonly SkeletonMaterials m_Materials = new();

    public event Action? UpdateComplete;

    public Skeleton? Skeleton { get; private set; }

    public Dictionary<Material, Material> MaterialOverrides => m_Materials.Overrides;

    public Dictionary<int, Material> SlotMaterials => m_Materials.OfSlots;

    public AnimationState? State { get; private set; }

    /// <returns>True when a new skeleton was created.</returns>
    public bool Initialise(SkeletonData? data, string skin, bool overwrite)
    {
        if (Skeleton is not null && !overwrite)
            return false;
        // Null or unreadable data drops even an existing skeleton, and as none is left, the next
        // call tries again without overwrite.
        Skeleton = data == null || !data.Read() ? null : new Skeleton(data) { Skin = data.FindSkin(skin) };
        State = Skeleton is null ? null : new AnimationState(Skeleton);
        return Skeleton is not null;
    }

    public void Update(float seconds)
    {
        if (State is null)
            return;
        State.Update(seconds);
        Guard.Raise(UpdateComplete);
    }

    /// <param name="slots">See <see cref="Skeleton.Fill"/>.</param>
    public void Fill(Shape shape, Material? material, float unit, Range slots)
    {
        if (Skeleton is null)
            return;
        m_Materials.Use(Skeleton.Data, material);
        Skeleton.Fill(shape, m_Materials, unit, slots);
    }
}
