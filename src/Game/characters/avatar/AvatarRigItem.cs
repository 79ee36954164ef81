namespace Marrowick.Game;

/// <summary>Item fitted to one skeleton.</summary>
public sealed class AvatarRigItem
{
    public string templateSkin = "Template";
    public AvatarEquipType equipType;
    public List<AvatarRigItemPiece> pieces = [];
}
