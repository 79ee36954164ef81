using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stands beside a skeleton of the heroine, and owns the skin that is put together for it.</summary>
public class AvatarEquipsComponent : Component
{
    /// <summary>What she wears without an outfit.</summary>
    public const string NormalSkin = "Normal";

    /// <summary>
    /// A figure that is seen from close by lists here the finer twins of the sprites that items bring, by their names.
    /// </summary>
    public const string FinerSkin = "Finer";

    private const int LargestAtlas = 1024;
    private const int AtlasPadding = 2;

    /// <summary>None before she wears anything, and after that was baked.</summary>
    private SkeletonSkin? m_EquipsSkin;

    private Texture? m_RuntimeAtlas;

    internal Skeleton? Skeleton => SceneObject.GetComponent<ISkeletonHost>()?.Skeleton;

    /// <summary>Adds all pictures of one of the skeleton's skins, if it has that.</summary>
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

    /// <summary>Shows what was put on.</summary>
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
    /// Copies all that is seen of her onto one texture, from which she is drawn in one go, unless it is too large for
    /// that.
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
