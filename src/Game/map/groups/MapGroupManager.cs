namespace Marrowick.Game;

/// <summary>Tells the town when the player begins and ends to choose a look for a place.</summary>
public sealed class MapGroupManager : SingletonBehaviour<MapGroupManager>
{
    /// <summary>With the name of the place, like the next one.</summary>
    public event Action<string>? OnMapGroupSelectUIPopUp;

    public event Action<string>? OnMapGroupSelectUIDismiss;

    public void MapGroupSelectUIPopUp(string mapGroupName) =>
        InvokeUtils.ProtectedInvoke(OnMapGroupSelectUIPopUp, mapGroupName);

    public void MapGroupSelectUIDismiss(string mapGroupName) =>
        InvokeUtils.ProtectedInvoke(OnMapGroupSelectUIDismiss, mapGroupName);
}
