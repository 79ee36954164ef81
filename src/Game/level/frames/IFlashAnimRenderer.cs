namespace Marrowick.Game;

/// <summary>Shows one frame of an animation.</summary>
public interface IFlashAnimRenderer
{
    AFlashAnimData? Clips { get; }

    int CurrentFrame { get; set; }
}
