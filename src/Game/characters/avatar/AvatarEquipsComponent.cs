using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Owns the skin that is assembled for a skeleton of Nell, on the same object.</summary>
public class AvatarEquipsComponent : Component
{
    /// <summary>Skin worn without an outfit.</summary>
    public const string NormalSkin = "Normal";

    /// <summary>
    /// Skin that lists high-resolution versions of item sprites by name, for figures seen in close-up.
    /// </summary>
    public const string FinerSkin = "Finer";

    private const int LargestAtlas = 1024;
    private const int AtlasPadding = 2;

    /// <summary>Null before she wears anything, and after baking.</summary>
    private SkeletonSkin? m_EquipsSkin;

    private Texture? m_RuntimeAtlas;

    internal Skeleton? Skeleton => SceneObject.GetComponent<ISkeletonHost>()?.Skeleton;

    /// <summary>Adds all pictures of a skin of the skeleton, if it exists.</summary>
    public void EquipSkin(string skinName, bool resetEquipsSkin)
    {
        m_EquipsSkin ??= new SkeletonSkin { Name = "Equips" };
        if (resetEquipsSkin)
            m_EquipsSkin.Clear();
        if (Skeleton?.Data.FindSkin(skinName) is { } skin)
            m_EquipsSkin.Add(skin);
    }

    public void Equip(AvatarRigItem item)
    {
        foreach (var piece in item.pieces)
            m_EquipsSkin?.Set(piece.attachment);
    }

    public void UnEquip(AvatarRigItem item)
    {
        foreach (var piece in item.pieces)
            m_EquipsSkin?.Remove(piece.slotIndex, piece.attachmentName);
    }

    /// <summary>Applies the assembled skin.</summary>
    public void Refresh()
    {
        if (!Live.Exists(this))
        {
            DebugUtils.LogError("Refresh being called on a destroyed object!", maxRepetitions: 1);
            return;
        }
        if (m_EquipsSkin is null)
            EquipSkin(NormalSkin, resetEquipsSkin: true);
        Show(m_EquipsSkin!);
    }

    /// <summary>
    /// Bakes all visible pictures into one texture, so that she is drawn in one call. Skipped when the texture would be
    /// too large.
    /// </summary>
    public void OptimizeSkin()
    {
        if (Skeleton is not { } skeleton)
            return;
        try
        {
            var collected = new SkeletonSkin { Name = "collected_skin" };
            if (skeleton.Data.Skins is [var usual, ..])
                collected.Add(usual);
            if (m_EquipsSkin is not null)
                collected.Add(m_EquipsSkin);
            var (repacked, atlas) = collected.Repack("repacked_skin", LargestAtlas, AtlasPadding);
            DestroyRuntimeAtlas();
            m_RuntimeAtlas = atlas;
            m_EquipsSkin = null;
            Show(repacked);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "Something went wrong so avatar just equips the default.", maxRepetitions: 1,
                forwardedException: fault);
            EquipSkin(NormalSkin, resetEquipsSkin: true);
            Refresh();
        }
    }

    public void DestroyRuntimeAtlas()
    {
        if (m_RuntimeAtlas != null)
            m_RuntimeAtlas.Destroy();
        m_RuntimeAtlas = null;
    }

    protected override void Started() => InitializeComponent();

    protected override void Destroyed() => DestroyRuntimeAtlas();

    private protected void InitializeComponent() => EquipSkin(NormalSkin, resetEquipsSkin: true);

    private void Show(SkeletonSkin skin)
    {
        if (SceneObject.GetComponent<ISkeletonHost>() is not { Skeleton: { } skeleton } host)
            return;
        skeleton.Skin = skin;
        skeleton.ResetSlots();
        host.UpdateBy(0);
    }
}
