using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps the wheel's sounds loaded between its scenes.</summary>
public sealed class GGWSFXAudioLoader : Component
{
    /// <summary>Loads the sounds while it is active.</summary>
    [Authored] internal SceneObject m_AudioBannkLoader = null!;

    public static GGWSFXAudioLoader? CurrentInstance
    {
        get => GameState.Of<Place>().Instance;
        private set => GameState.Of<Place>().Instance = value;
    }

    /// <summary>Called when the player leaves the wheels.</summary>
    public static void DestroyInstance()
    {
        if (CurrentInstance == null)
            return;
        CurrentInstance.m_AudioBannkLoader.Destroy();
        CurrentInstance.SceneObject.Destroy();
        CurrentInstance = null;
    }

    protected override void Created()
    {
        if (CurrentInstance != null)
        {
            SceneObject.Destroy();
            return;
        }
        CurrentInstance = this;
        Runtime.Scenes.MakeSurvivor(SceneObject);
        m_AudioBannkLoader.IsActive = true;
    }

    private sealed class Place
    {
        public GGWSFXAudioLoader? Instance;
    }
}
