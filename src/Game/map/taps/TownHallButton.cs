using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sign above the town hall that opens it.</summary>
public sealed class TownHallButton : Component
{
    public void OpenTownHall()
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input != null && input.IsEnabled)
            SceneUtils.DisplayTownHall(0, -1);
    }
}
