using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The sign over the town hall leads into it.</summary>
public sealed class TownHallButton : Component
{
    public void OpenTownHall()
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input != null && input.IsEnabled)
            SceneUtils.DisplayTownHall(0, -1);
    }
}
