namespace Marrowick.Game;

/// <summary>Pictures shown beside the names of players.</summary>
public static class MementoIcons
{
    /// <summary>Shown for players who have chosen none.</summary>
    public static readonly AssetInfo None = new(MementoDisplay.Bundle, "memento_none");

    /// <summary>Returns null for an unknown keepsake.</summary>
    public static AssetInfo? Find(int mementoId) => StaticConfigController.Instance.GetMementoWithId(mementoId)?.GetIcon();
}
