namespace Marrowick.Game;

/// <summary>Announces when the player starts and stops choosing a design for a place.</summary>
public sealed class MapGroupManager : SingletonBehaviour<MapGroupManager>
{
    /// <summary>Argument: name of the place, as in the next event.</summary>
    public event Action<string>? OnMapGroupSelectUIPopUp;

    public event Action<string>? OnMapGroupSelectUIDismiss;

    public void MapGroupSelectUIPopUp(string mapGroupName) =>
        InvokeUtils.ProtectedInvoke(OnMapGroupSelectUIPopUp, mapGroupName);

    public void MapGroupSelectUIDismiss(string mapGroupName) =>
        InvokeUtils.ProtectedInvoke(OnMapGroupSelectUIDismiss, mapGroupName);
}
