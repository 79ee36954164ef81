namespace Marrowick.Game;

/// <summary>An item as one skeleton wears it.</summary>
public sealed class AvatarRigItem
{
    public string templateSkin = "Template";
    public AvatarEquipType equipType;
    public List<AvatarRigItemPiece> pieces = [];
}
