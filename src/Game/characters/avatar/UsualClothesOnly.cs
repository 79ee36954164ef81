using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows a figure of Nell that cannot be dressed, or something else while she wears anything from her closet.
/// </summary>
public sealed class UsualClothesOnly : Component
{
    [Authored] internal List<SceneObject> m_Nell = [];
    [Authored] internal SceneObject m_Other;

    /// <summary>Id of the outfit with which the game begins.</summary>
    [Authored] internal int m_UsualOutfit = 1;

    protected override void Enabled()
    {
        var worn = PlayerDataController.InstanceOrNull?.Player?.AvatarState?.itemIds ?? [];
        var isDressed = worn.Exists(id => id != m_UsualOutfit);
        m_Nell.ForEach(part => part.IsActive = !isDressed);
        m_Other.IsActive = isDressed;
    }
}
