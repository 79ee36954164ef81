namespace Marrowick.Game;

/// <summary>The pictures that stand beside the names of players.</summary>
public static class MementoIcons
{
    /// <summary>For whoever has chosen none.</summary>
    public static readonly AssetInfo None = new(MementoDisplay.Bundle, "memento_none");

    /// <summary>Null for a memento that nobody knows.</summary>
    public static AssetInfo? Find(int mementoId) => StaticConfigController.Instance.GetMementoWithId(mementoId)?.GetIcon();
}
